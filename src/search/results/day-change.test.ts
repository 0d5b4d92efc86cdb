import { expect, test } from 'vitest';
import { formatApiDate, parseServiceDate } from '../../core/time/warsaw-time';
import { changeDay } from './day-change';

test.each([
  ['2026-03-05 15:20', '2026-03-06', '2026-03-06 15:20:00', 'first'],
  ['2026-03-05 15:20', '2026-03-04', '2026-03-04 15:20:00', 'last'],
  // The clocks go back in this night, so this day has 25 hours.
  ['2026-10-25 00:30', '2026-10-26', '2026-10-26 00:30:00', 'first'],
])('from %s the way to %s leads to %s and the %s connections', (departure, day, changed, opening) => {
  const change = changeDay(parseServiceDate(departure), Temporal.PlainDate.from(day));
  expect([formatApiDate(change.departure), change.opening]).toEqual([changed, opening]);
});
