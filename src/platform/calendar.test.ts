import { expect, test } from 'vitest';
import { type CalendarEntry, calendarFile } from './calendar';

const entry: CalendarEntry = {
  id: '5WN7',
  start: Temporal.ZonedDateTime.from('2026-05-10T09:00[Europe/Warsaw]'),
  end: Temporal.ZonedDateTime.from('2026-05-10T12:00[Europe/Warsaw]'),
  title: 'Gdańsk – Kraków',
  description: 'VXC 1234',
  place: 'Gdańsk',
};
const written = Temporal.Instant.from('2026-05-01T10:00:00.123Z');

/** What a calendar reads, by the rules of the format: folded lines joined, signs taken as they were meant. */
function read(file: string): ReadonlyMap<string, string> {
  const lines = file.replaceAll('\r\n ', '').split('\r\n');
  return new Map(
    lines.map((line): [string, string] => {
      const [name = ''] = line.split(':', 1);
      const value = line.slice(name.length + 1);
      return [name, value.replace(/\\(.)/g, (_, sign) => (sign === 'n' ? '\n' : sign))];
    }),
  );
}

test.each([
  ['in summer', '2026-07-01T22:10+02:00', '20260701T201000Z'],
  ['in winter', '2026-12-31T23:50+01:00', '20261231T225000Z'],
  ['at the first half past two when the clocks go back', '2026-10-25T02:30+02:00', '20261025T003000Z'],
  ['at the second one', '2026-10-25T02:30+01:00', '20261025T013000Z'],
  ['right after the hour that is left out', '2026-03-29T03:00+02:00', '20260329T010000Z'],
])('a train that departs %s has its place in every calendar', (_, departure, utc) => {
  const start = Temporal.ZonedDateTime.from(`${departure}[Europe/Warsaw]`);
  expect(read(calendarFile([{ ...entry, start }], written)).get('DTSTART')).toBe(utc);
});

test.each([
  'Wagon 12; miejsca 31, 32\nBilet: WN7000123 \\ „Normalny”',
  'Вагон 12, місця 31 і 32, їдемо через Краків Головний до Перемишля – щасливої дороги вам і вашому псу',
  '—'.repeat(100),
])('%s arrives whole, in lines that every calendar takes', (description) => {
  const file = calendarFile([{ ...entry, description }], written);
  expect(read(file).get('DESCRIPTION')).toBe(description);
  for (const line of file.split('\r\n'))
    expect(new TextEncoder().encode(line).length).toBeLessThanOrEqual(75);
});
