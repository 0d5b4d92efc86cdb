/*
 * Checks how seasonDraft turns the choices of the form into offers, a travel and its days. offerOf
 * makes offers from raw records, and draftOf runs the draft on 14 January 2027, so a test varies
 * only the choice, the offers or the hour.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { fullFare, saleDiscount } from '#records/offers/sale-discount';
import { seasonPeriods } from '#records/offers/season-days';
import { type SeasonOffer, seasonOffer, seasonRouteRules } from '#records/offers/season-offer';
import { gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { emptyRoute } from '#travel/travel';
import { losesDiscount, nothingChosen, type SeasonChoice, seasonDraft, withRoute } from './season-choice';

/**
 * The record holds relation and period as numbers, which are their positions in seasonRouteRules
 * and seasonPeriods. `more` is spread last and can replace any of the fields.
 */
function offerOf(
  kod: number,
  relation: SeasonOffer['relation'],
  period: (typeof seasonPeriods)[number],
  more: object = {},
): SeasonOffer {
  // Parsing throws when a record doesn't fit the schema, so the examples can't drift away from it.
  return v.parse(seasonOffer, {
    kod,
    typ: seasonRouteRules.indexOf(relation),
    grupa: seasonPeriods.indexOf(period),
    przedsprzedaz: [{ przedsprzedazod: '2020-01-01', przedsprzedazdo: '2040-01-01' }],
    kodyZakupoweZnizki: [1010],
    kategoriePociagow: [],
    parametry: [],
    warunkiZwrotu: [],
    relacje: [],
    ...more,
  });
}

const student = 1370;
const [weekly, weeklyBack] = [offerOf(32, 'oneDirection', 'week'), offerOf(33, 'bothDirections', 'week')];
/**
 * Only the monthly tickets know the student discount; the weekly ones keep 1010 alone. The test of
 * the lost discount rests on this difference.
 */
const monthly = offerOf(42, 'oneDirection', 'month', { kodyZakupoweZnizki: [1010, student] });
const monthlyBack = offerOf(43, 'bothDirections', 'month', { kodyZakupoweZnizki: [1010, student] });
/**
 * The full fare comes first, so discounts[1] below is the student's.
 */
const discounts = [fullFare, student].map((kodZakupowy) => v.parse(saleDiscount, { kodZakupowy, opisy: [] }));

const route = { ...emptyRoute, fromStation: gdansk, toStation: poznan };
const begun: SeasonChoice = { ...nothingChosen, route };

/**
 * The monthly offers stand before the weekly ones on purpose: the expected [33, 43] then shows
 * that the draft sorts them.
 */
function draftOf(choice: SeasonChoice, offers = [monthly, weekly, monthlyBack, weeklyBack], hour = 14) {
  const userName = { firstName: 'Anna', lastName: 'Nowak' };
  return seasonDraft(choice, { offers, discounts, userName, now: warsawTime(2027, 1, 14, hour) });
}

function codes(offers: readonly SeasonOffer[]): number[] {
  return offers.map(({ code }) => code);
}

test('the tickets for a way come once its stations are known, the shortest first', () => {
  expect(codes(draftOf(nothingChosen).offers)).toEqual([]);
  expect(codes(draftOf(begun).offers)).toEqual([33, 43]);
  expect(codes(draftOf({ ...begun, isForBothWays: false }).offers)).toEqual([32, 42]);
  // Two tickets fit, so neither is chosen by itself.
  expect(draftOf(begun).travel.offer).toBeUndefined();
});

test('whoever changes between one way and both keeps the length, and other stations begin anew', () => {
  const chosen = { ...begun, offer: monthlyBack };
  // Ticket 43 is for both ways only. Its counterpart of the same period for one way is 42, and the
  // draft moves on to that.
  expect(draftOf({ ...chosen, isForBothWays: false }).travel.offer?.code).toBe(42);
  expect(draftOf(withRoute(chosen, { ...route, toStation: gdansk })).travel.offer).toBeUndefined();
});

test('a single ticket is chosen by itself, but not the one for railway staff', () => {
  expect(draftOf(begun, [monthlyBack]).travel.offer?.code).toBe(43);
  const staff = draftOf(nothingChosen, [offerOf(832, 'anyRoute', 'year')]);
  // A ticket for any route is listed without stations, yet stays unchosen although it is the only
  // one.
  expect([codes(staff.offers), staff.travel.offer, staff.needsStations]).toEqual([[832], undefined, false]);
});

test('a ticket that is sold on some routes only is offered on these', () => {
  // The route is sold from Gdańsk to Poznań. With the stations turned round nothing is offered,
  // even though the ticket itself is good in both directions.
  const relacje = [{ stacjaod: gdansk.code.value, stacjado: poznan.code.value }];
  const offers = [offerOf(37, 'bothDirections', 'month', { relacje })];
  expect(codes(draftOf(begun, offers).offers)).toEqual([37]);
  const turned = { ...begun, route: { ...route, fromStation: poznan, toStation: gdansk } };
  expect(codes(draftOf(turned, offers).offers)).toEqual([]);
  // The same offer given twice still yields one sold route.
  expect(draftOf(nothingChosen, [...offers, ...offers]).soldRoutes).toHaveLength(1);
});

test('a discount that a ticket doesn’t know gives way to the full fare', () => {
  const passenger = newPassenger('adult', discounts[1]);
  const before = draftOf({ ...begun, passenger, offer: monthlyBack });
  const after = draftOf({ ...begun, passenger, offer: weeklyBack });
  expect([before, after].map(({ travel }) => travel.passengers[0]?.discount?.code)).toEqual([student, 1010]);
  // Going from the student discount to 1010 is a loss; the way back is none.
  expect([losesDiscount(before, after), losesDiscount(after, before)]).toEqual([true, false]);
});

test('a ticket for today holds from the moment of the purchase, and a day that has passed gives way to today', () => {
  const chosen = { ...begun, offer: monthlyBack };
  // This is the day before the draft's today, so the departure becomes the 14th at the hour given,
  // here 16.
  const firstDay = Temporal.PlainDate.from('2027-01-13');
  expect(
    draftOf({ ...chosen, firstDay }, undefined, 16)
      .travel.departure.toPlainDateTime()
      .toString(),
  ).toBe('2027-01-14T16:00:00');
  // A later day begins at midnight instead of the present hour. A month from 31 January ends on
  // the 28th, the last day of February 2027.
  const later = draftOf({ ...chosen, firstDay: Temporal.PlainDate.from('2027-01-31') });
  expect(later.travel.departure.toPlainDateTime().toString()).toBe('2027-01-31T00:00:00');
  expect(later.lastDay?.toString()).toBe('2027-02-28');
});
