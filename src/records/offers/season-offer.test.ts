/*
 * Parses raw season offers under a stopped clock and checks the codes, periods and first valid
 * days that come out. The offers from offerOf differ only in their code, so differences between
 * them show which rules hang on it. The clock has to stand still because open periods and the
 * years for staff are counted from the current year.
 */
import * as v from 'valibot';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import type { SalePeriod } from './sale-period';
import { withSeasonCard } from './season-card';
import { seasonOffer } from './season-offer';
import { firstSaleDate } from './season-offer-dates';

beforeEach(() => {
  // With the year at 2026, open periods end in 2036 and the years for staff run from 2026 to 2035.
  vi.useFakeTimers({ now: new Date('2026-12-15T12:00:00+01:00'), toFake: ['Date'] });
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The periods go in as April, May, March and come out as March, April: the one that ends with
 * "bezterminowo" yields none. The schema doesn't read "sprzedaz", so its dates of 2020 turn up
 * nowhere.
 */
function offerOf(kod: number) {
  return v.parse(seasonOffer, {
    kod,
    typ: 1,
    przedsprzedaz: [
      { przedsprzedazod: '2026-04-01 00:00', przedsprzedazdo: '2026-04-30 23:59' },
      { przedsprzedazod: '2026-05-01 00:00', przedsprzedazdo: 'bezterminowo' },
      { przedsprzedazod: '2026-03-01 00:00', przedsprzedazdo: '2026-03-10 23:59' },
    ],
    sprzedaz: [{ sprzedazod: '2020-01-01 00:00', sprzedazdo: '2020-12-31 23:59' }],
    kodyZakupoweZnizki: [7, 1010, 1655],
    kategoriePociagow: [],
    parametry: [],
    warunkiZwrotu: [],
    relacje: [],
  });
}

function days(periods: readonly SalePeriod[]): string[] {
  return periods.map(({ from, to }) => `${from.toPlainDate()} ${to.toPlainDate()}`);
}

const published = ['2026-03-01 2026-03-10', '2026-04-01 2026-04-30'];

// 77 isn't among the season offer codes and becomes 58. 188 is always sold, which widens its
// presale dates but leaves its sale dates as published.
test.each([
  [59, 59, published, published],
  [77, 58, published, published],
  [188, 188, ['2020-01-01 2036-01-01'], published],
])('the season offer %i is sold as %i, at its own times', (kod, code, presale, sale) => {
  const offer = offerOf(kod);
  expect([offer.code, days(offer.presaleDates), days(offer.saleDates)]).toEqual([code, presale, sale]);
  expect(offer.discounts).toEqual([7, 1, 65]);
});

test('tickets for railway staff are good for a whole year, this one or one of the next nine', () => {
  const { presaleDates, saleDates } = offerOf(832);
  expect(days(presaleDates)).toEqual(published);
  expect(days(saleDates)).toHaveLength(10);
  expect(days(saleDates)[0]).toBe('2026-01-01 2026-12-31');
});

// The parsed 9999 is dropped and the built card put last; its start in 2023 shows which of the two
// is left.
test('there is always one card of the operator, and it is on sale for years', () => {
  const offers = withSeasonCard([offerOf(59), offerOf(9999)]);
  expect(offers.map(({ code }) => code)).toEqual([59, 9999]);
  expect(offers.map(({ saleDates }) => days(saleDates))).toEqual([published, ['2023-01-01 2036-01-01']]);
});

// Before a period or between two, the start of the next one counts. After the last, the wanted
// time itself comes back. Staff get nothing outside the presale dates.
test.each([
  [59, '2026-02-20 08:00', '2026-03-01 00:00'],
  [59, '2026-03-05 08:00', '2026-03-05 08:00'],
  [59, '2026-03-15 08:00', '2026-04-01 00:00'],
  [59, '2026-05-01 08:00', '2026-05-01 08:00'],
  [832, '2026-04-15 08:00', '2026-04-15 08:00'],
  [832, '2026-05-15 08:00', undefined],
])('a ticket of the offer %i that is wanted for %s can begin on %s', (kod, wanted, first) => {
  const date = firstSaleDate(offerOf(kod), parseServiceDate(wanted));
  expect(date?.toString()).toBe(first && parseServiceDate(first).toString());
});

test('in December railway staff buy for the next year', () => {
  const december = [{ from: parseServiceDate('2026-12-01'), to: parseServiceDate('2026-12-31') }];
  // No wanted time is given, so the stopped clock's 15 December counts.
  const first = firstSaleDate({ ...offerOf(833), presaleDates: december });
  expect(first?.toPlainDateTime().toString()).toBe('2027-01-01T00:00:00');
});
