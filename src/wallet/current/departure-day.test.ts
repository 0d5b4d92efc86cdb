/*
 * Sets the clock to ten in the morning and checks which word or date departureDay gives for trains
 * around that time.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { parseServiceDate } from '#core/time/warsaw-time';
import { departureDay } from './departure-day';

afterEach(() => void vi.useRealTimers());

test.each([
  ['2024-03-05 14:05', 'Today'],
  ['2024-03-06 00:30', 'Tomorrow'],
  ['2024-03-07 00:30', 'Thu 7 Mar'],
  ['2024-03-05 10:00', 'Now'],
  ['2024-03-04 22:10', 'Now'],
])('at ten o\'clock, a train of %s leaves "%s"', async (departure, text) => {
  await setLanguage('en');
  await loadRoomTexts();
  // Only Date is faked; timers run on. A train of exactly 10:00 counts as under way, since now is
  // no longer before its departure.
  vi.useFakeTimers({ toFake: ['Date'], now: parseServiceDate('2024-03-05 10:00').epochMilliseconds });
  expect(departureDay(parseServiceDate(departure))).toBe(text);
});
