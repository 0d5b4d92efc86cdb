/*
 * Fixes the clock at ten in the morning and checks how departureText begins a journey that is
 * ahead, under way or over.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { parseServiceDate } from '#core/time/warsaw-time';
import { departureText } from './departure-text';

afterEach(() => void vi.useRealTimers());

// The arrival matters as well. From 07:00 to 09:00 the journey is over, so its start is told and
// not "Now,". One begun yesterday and still running keeps its date, since only today and tomorrow
// count as near.
test.each([
  ['2024-03-05 14:05', '2024-03-05 16:00', 'Today, 14:05'],
  ['2024-03-06 00:30', '2024-03-06 06:00', 'Tomorrow, 00:30'],
  ['2024-03-07 00:30', '2024-03-07 06:00', 'Thu 7 Mar, 00:30'],
  ['2024-03-05 09:00', '2024-03-05 12:00', 'Now,'],
  ['2024-03-04 22:10', '2024-03-05 11:00', 'Now, Mon 4 Mar, 22:10'],
  ['2024-03-05 07:00', '2024-03-05 09:00', 'Today, 07:00'],
])('at ten o\'clock, a journey from %s to %s starts "%s"', async (departure, arrival, text) => {
  await setLanguage('en');
  vi.useFakeTimers({ toFake: ['Date'], now: parseServiceDate('2024-03-05 10:00').epochMilliseconds });
  expect(departureText(parseServiceDate(departure), parseServiceDate(arrival))).toBe(text);
});
