/*
 * Checks how long a season ticket holds from its first day, and on which days a ticket bought at a
 * given time can begin. Both tables build their offers with offerOf, which fills in just the
 * fields that those functions read. The time of purchase is passed in, so the results don't hang
 * on the clock.
 */
import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { firstSeasonDays, lastSeasonDay, seasonPeriods } from './season-days';

type Period = (typeof seasonPeriods)[number];

const sold = [{ from: warsawTime(2020), to: warsawTime(2040) }];

/**
 * The period is kept as its index in seasonPeriods, 2 for a month. The sale dates stay wide, so a
 * row can take an offer off sale only by its presale dates.
 */
function offerOf(period: Period, { code = 42, dayOfferStart = '', presaleDates = sold } = {}) {
  return {
    code,
    period: seasonPeriods.indexOf(period),
    parameters: dayOfferStart ? [{ name: 'dayOfferStart', value: dayOfferStart }] : [],
    presaleDates,
    saleDates: sold,
  };
}

// 31 January plus a month is cut to 28 February, another day of the month, so that day itself is
// the last. 18 January gives 18 February, less one day.
test.each<[Period, string, string | undefined]>([
  ['week', '2027-01-18', '2027-01-24'],
  ['month', '2027-01-18', '2027-02-17'],
  ['month', '2027-01-31', '2027-02-28'],
  ['month', '2028-01-31', '2028-02-29'],
  ['month', '2027-02-28', '2027-03-27'],
  ['quarter', '2026-11-30', '2027-02-28'],
  ['quarter', '2026-12-31', '2027-03-30'],
  ['weekend', '2027-01-15', '2027-01-17'],
  ['weekend', '2027-01-17', '2027-01-17'],
  ['year', '2027-01-01', '2027-12-31'],
  ['year', '2027-12-31', '2027-12-31'],
  ['none', '2027-01-01', undefined],
])('a ticket for a %s from %s is good until %s', (period, first, last) => {
  expect(lastSeasonDay(offerOf(period), Temporal.PlainDate.from(first))?.toString()).toBe(last);
});

const friday = { code: 150, dayOfferStart: 'Friday' };
const staff = { code: 832 };

// The window is today and the 30 days after it. From Thursday, 14 January, it reaches 13 February
// and holds four whole weekends from Friday to Sunday, then a Friday and a Saturday: 14 days. For
// staff, days in December lead to 1 January instead, so late November stops at the 30th.
test.each<[string, ReturnType<typeof offerOf>, string, number, string | undefined, string | undefined]>([
  ['a monthly ticket', offerOf('month'), '2027-01-31', 31, '2027-01-31', '2027-03-02'],
  ['a weekend, on a Thursday', offerOf('weekend', friday), '2027-01-14', 14, '2027-01-15', '2027-02-13'],
  ['a weekend, on a Sunday', offerOf('weekend', friday), '2027-01-17', 13, '2027-01-17', '2027-02-14'],
  [
    'a week from Monday on',
    offerOf('week', { dayOfferStart: 'Monday' }),
    '2027-01-14',
    4,
    '2027-01-18',
    '2027-02-08',
  ],
  ['a year for staff', offerOf('year', staff), '2027-01-14', 31, '2027-01-14', '2027-02-13'],
  ['a year for staff, in late November', offerOf('year', staff), '2027-11-25', 6, '2027-11-25', '2027-11-30'],
  ['a year for staff, in December', offerOf('year', staff), '2027-12-01', 1, '2028-01-01', '2028-01-01'],
  ['what holds for no known time', offerOf('none'), '2027-01-14', 0, undefined, undefined],
  [
    'what is no longer sold',
    offerOf('month', { presaleDates: [{ from: warsawTime(2020), to: warsawTime(2021) }] }),
    '2027-01-14',
    0,
    undefined,
    undefined,
  ],
])('%s begins on one of the days that are sold', (_, offer, today, count, first, last) => {
  const at = Temporal.PlainDate.from(today).toZonedDateTime({
    timeZone: 'Europe/Warsaw',
    plainTime: '14:20',
  });
  const days = firstSeasonDays(offer, at).map(String);
  // An empty list has no first or last day, so both are undefined there.
  expect([days.length, days[0], days.at(-1)]).toEqual([count, first, last]);
});
