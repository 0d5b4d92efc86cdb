import { expect, test } from 'vitest';
import { formatApiMinute, parseServiceDate } from '#core/time/warsaw-time';
import { stepDay } from './step-day';

test.each([
  ['2026-10-20T08:15', -1, undefined],
  ['2026-10-20T08:15', 1, '2026-10-21T08:15'],
  ['2026-10-21T23:59', -1, '2026-10-20T23:59'],
  // The list has stayed open for days.
  ['2026-10-17T08:15', 1, '2026-10-20T08:15'],
  ['2026-10-17T08:15', -1, undefined],
  // The clocks go back in this night, so this day has 25 hours.
  ['2026-10-25T00:30', 1, '2026-10-26T00:30'],
  ['2026-10-26T23:30', -1, '2026-10-25T23:30'],
  ['2026-11-18T00:00', 1, '2026-11-19T00:00'],
  ['2026-11-19T00:00', 1, undefined],
])('from %s, %i day on, within the sale period leads to %s', (departure, days, expected) => {
  const [first, last] = [Temporal.PlainDate.from('2026-10-20'), Temporal.PlainDate.from('2026-11-19')];
  const moved = stepDay(parseServiceDate(departure), days, first, last);
  expect(moved && formatApiMinute(moved)).toBe(expected);
});
