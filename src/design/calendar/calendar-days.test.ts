/*
 * Checks the days that a calendar draws and where its keys lead. The weeks are written as first
 * and last day, with a bar between months, so that cut weeks at the edges of a month can be seen.
 */
import { expect, test } from 'vitest';
import { dayByKey, monthsBetween, weeksOf } from './calendar-days';

const day = (text: string) => Temporal.PlainDate.from(text);

test.each([
  ['2024-02-01', '2024-02-29', '1-4 5-11 12-18 19-25 26-29'],
  ['2027-02-01', '2027-02-28', '1-7 8-14 15-21 22-28'],
  ['2024-09-01', '2024-09-30', '1-1 2-8 9-15 16-22 23-29 30-30'],
  ['2026-12-30', '2027-01-29', '28-31 | 1-3 4-10 11-17 18-24 25-31'],
  ['2027-01-06', '2027-02-05', '4-10 11-17 18-24 25-31 | 1-7'],
  ['2027-03-10', '2027-03-10', '8-14'],
])('from %s to %s a calendar shows the weeks %s', (first, last, weeks) => {
  const months = monthsBetween(day(first), day(last));
  const drawn = months.map(weeksOf);
  const written = drawn.map((month) => month.map((week) => `${week.at(0)?.day}-${week.at(-1)?.day}`));
  expect(written.map((month) => month.join(' ')).join(' | ')).toBe(weeks);
  // The count is worked out without drawing: September 2024 begins on a Sunday, so (7 + 30 - 1) /
  // 7 is rounded up to 6, as many as `weeksOf` gives.
  expect(months.map((month) => month.weeks)).toEqual(drawn.map((month) => month.length));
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
  // The prefix only stands for the Shift key; `dayByKey` gets the bare key and whether anything
  // was taken off.
  const key = keys.replace('Shift+', '');
  expect(dayByKey(day(from), key, key !== keys)?.toString()).toBe(to);
});
