/*
 * Pins down how texts of the services become instants in Warsaw and are written back. Most cases
 * go through `toServiceText`, whose offset tells apart two instants that show the same hour, as on
 * the night when the clocks go back.
 */
import { expect, test } from 'vitest';
import {
  addDays,
  endOfDay,
  formatApiDate,
  formatApiDay,
  formatApiMinute,
  minutesBetween,
  parseJavaDateText,
  parseServiceDate,
  startOfDay,
  toServiceText,
  warsawTime,
} from './warsaw-time';

test.each([
  ['2024-07-01 10:15:00', '2024-07-01T10:15:00.000+0200'],
  ['2024-01-15T10:15:00', '2024-01-15T10:15:00.000+0100'],
  ['2024-07-01T08:15:00+00:00', '2024-07-01T10:15:00.000+0200'],
  ['2025-01-01T00:00:00.000+0100', '2025-01-01T00:00:00.000+0100'],
  ['2024-07-01', '2024-07-01T00:00:00.000+0200'],
  ['2024-07-01 10', '2024-07-01T10:00:00.000+0200'],
  ['2024-07-01 10:15:xx', '2024-07-01T10:15:00.000+0200'],
  ['2024-07-01T10:15:00.123456789Z', '2024-07-01T10:15:00.000+0200'],
  ['2024-07-01T10:15:00.123456789', '2024-07-01T10:15:00.123+0200'],
  // The clocks skip this half hour in spring and show it twice in autumn.
  ['2024-03-31 02:30:00', '2024-03-31T03:30:00.000+0200'],
  ['2024-10-27 02:30:00', '2024-10-27T02:30:00.000+0200'],
])('the service text "%s" is read as %s', (text, time) => {
  expect(toServiceText(parseServiceDate(text))).toBe(time);
});

// The year, month and day must be digits and not zero: "July" becomes NaN and "0000" becomes 0,
// and both are refused.
test.each(['', 'tomorrow', '2024-July-01', '0000-00-00 00:00:00'])('"%s" is no date', (text) => {
  expect(() => parseServiceDate(text)).toThrow(RangeError);
});

// In the hour that comes twice, 02:20 is first read as +0200. An hour later the clock still shows
// 2, so "CET" takes that later instant. In March an hour later it shows 15, and the first reading
// stays.
test.each([
  ['Tue Mar 05 14:20:00 CET 2024', '2024-03-05T14:20:00.000+0100'],
  ['Mon Jul 01 00:05:00 CEST 2024', '2024-07-01T00:05:00.000+0200'],
  ['Sun Oct 27 02:20:00 CEST 2024', '2024-10-27T02:20:00.000+0200'],
  ['Sun Oct 27 02:20:00 CET 2024', '2024-10-27T02:20:00.000+0100'],
  ['Tue Mar 05 14:20:00 2024', undefined],
  ['Tue Xyz 05 14:20:00 CET 2024', undefined],
  ['Tue Mar xx 14:20:00 CET 2024', undefined],
])('the train information\'s "%s" is read as %s', (text, expected) => {
  const time = parseJavaDateText(text);
  expect(time && toServiceText(time)).toBe(expected);
});

// Seconds and minutes are cut off, not rounded: 40:59.900 stays 40:59, and then 40. The day is
// already the next one, as 22:40 UTC is 00:40 in Warsaw.
test('the sale service is told the time on the clocks of Warsaw, whatever the zone it came from', () => {
  const time = parseServiceDate('2024-07-01T22:40:59.900+00:00');
  expect([formatApiDate(time), formatApiDay(time), formatApiMinute(time)]).toEqual([
    '2024-07-02 00:40:59',
    '2024-07-02',
    '2024-07-02T00:40',
  ]);
});

test('parts out of range roll over', () => {
  expect(toServiceText(warsawTime(2024, 13, 1))).toBe('2025-01-01T00:00:00.000+0100');
  expect(toServiceText(warsawTime(2024, 3, 0, 10))).toBe('2024-02-29T10:00:00.000+0100');
});

test.each([
  ['spring', warsawTime(2024, 3, 30, 12), 13, 23],
  ['autumn', warsawTime(2024, 10, 26, 12), 11, 25],
])('in %s a day of 24 hours and a calendar day part', (_season, noon, hourAfterOneDay, hoursOfNextDay) => {
  expect(addDays(noon, 1).hour).toBe(hourAfterOneDay);
  const nextDay = noon.add({ days: 1 });
  expect(nextDay.hour).toBe(12);
  // The end of a day lies just short of midnight and `minutesBetween` drops the broken minute, so
  // 23 hours give 1379 and 25 give 1499.
  expect(minutesBetween(startOfDay(nextDay), endOfDay(nextDay))).toBe(hoursOfNextDay * 60 - 1);
});
