import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { formatDuration } from './duration';

test.each([
  [35, '35 min', '35 minut'],
  [155, '2 h 35 min', '2 godziny 35 minut'],
  [301, '5 h 1 min', '5 godzin 1 minuta'],
  [1440, '24 h 0 min', '24 godziny 0 minut'],
  [1500, '1 d 1 h 0 min', '1 dzień 1 godzina 0 minut'],
  [2882, '2 d 2 min', '2 dni 2 minuty'],
  [-90, '-1 h 30 min', '-1 godzina 30 minut'],
])('%i minutes are written as "%s" and said as "%s"', async (minutes, written, spoken) => {
  await setLanguage('pl');
  expect(formatDuration(minutes).replaceAll('\u00a0', ' ')).toBe(written);
  expect(formatDuration(minutes, { isSpoken: true })).toBe(spoken);
});
