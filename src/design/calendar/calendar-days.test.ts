import { expect, test } from 'vitest';
import { dayByKey, monthsBetween, weeksOf } from './calendar-days';

const day = (text: string) => Temporal.PlainDate.from(text);

test.each([
  ['2024-02-01', '1-4 5-11 12-18 19-25 26-29'],
  ['2027-02-01', '1-7 8-14 15-21 22-28'],
  ['2024-09-01', '1-1 2-8 9-15 16-22 23-29 30-30'],
])('the month from %s has the weeks %s', (firstDay, weeks) => {
  const drawn = weeksOf(day(firstDay));
  expect(drawn.map((week) => `${week.at(0)?.day}-${week.at(-1)?.day}`).join(' ')).toBe(weeks);
});

test('a calendar shows each month that one of its days lies in, and knows how many weeks that takes', () => {
  const months = monthsBetween(day('2026-12-31'), day('2027-03-01'));
  expect(months.map(({ name }) => name)).toEqual(['2026-12', '2027-01', '2027-02', '2027-03']);
  expect(months.map(({ weeks }) => weeks)).toEqual(months.map(({ firstDay }) => weeksOf(firstDay).length));
});

test.each([
  ['2026-12-31', 'ArrowRight', '2027-01-01'],
  ['2027-01-03', 'ArrowUp', '2026-12-27'],
  ['2027-01-01', 'Home', '2026-12-28'],
  ['2027-01-04', 'Home', '2027-01-04'],
  ['2027-01-01', 'End', '2027-01-03'],
  ['2024-03-31', 'PageUp', '2024-02-29'],
  ['2024-02-29', 'Shift+PageDown', '2025-02-28'],
  ['2024-02-29', 'a', undefined],
])('from %s the key %s leads to %s', (from, keys, to) => {
  const key = keys.replace('Shift+', '');
  expect(dayByKey(day(from), key, key !== keys)?.toString()).toBe(to);
});
