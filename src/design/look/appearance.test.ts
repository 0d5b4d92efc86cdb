import { expect, test } from 'vitest';
import { loadSettings, settings } from '#core/settings';
import { chooseLook, lookAt, setDarkModeAuto } from './appearance';

// Sunrise and sunset of Warsaw, as an almanac gives them.
test.each([
  ['the longest day', '2025-06-21', '04:14', '21:01'],
  ['the shortest day', '2025-12-21', '07:43', '15:25'],
  ['the day on which summer time begins', '2025-03-30', '06:15', '19:09'],
])('on %s it is dark before sunrise and after sunset', (_day, date, sunrise, sunset) => {
  const automatic = { ...settings(), theme: '', dark_mode_auto: true };
  const lookNear = (clock: string, minutes: number) => {
    const time = Temporal.PlainDateTime.from(`${date}T${clock}`).toZonedDateTime('Europe/Warsaw');
    return lookAt(time.add({ minutes }).epochMilliseconds, automatic);
  };
  const seen = [
    lookNear('00:05', 0),
    lookNear(sunrise, -3),
    lookNear(sunrise, 3),
    lookNear(sunset, -3),
    lookNear(sunset, 3),
    lookNear('23:55', 0),
  ];
  expect(seen).toEqual(['dark', 'dark', 'default', 'default', 'dark', 'dark']);
});

const noon = Date.parse('2025-06-21T12:00:00+02:00');
const midnight = Date.parse('2025-06-21T00:00:00+02:00');

test.each([
  ['Dark', false, noon, 'dark'],
  ['blue', false, midnight, 'default'],
  ['dark', true, noon, 'default'],
  ['contrast', true, noon, 'contrast'],
  ['contrast', true, midnight, 'contrast'],
])('the theme "%s" with the automatic mode %s at %i is %s', (theme, dark_mode_auto, time, look) => {
  expect(lookAt(time, { ...settings(), theme, dark_mode_auto })).toBe(look);
});

test.each([
  ['dark', 'dark'],
  ['contrast', 'contrast'],
  ['default', ''],
] as const)(
  'the look "%s" is there at once when it is chosen by hand, and ends the automatic mode',
  async (look, theme) => {
    await setDarkModeAuto(true);
    const stored = chooseLook(look);
    // A pause between the two would show another look for a moment.
    expect(settings()).toMatchObject({ theme, dark_mode_auto: false });
    await stored;
    await loadSettings();
    expect(settings()).toMatchObject({ theme, dark_mode_auto: false });
  },
);
