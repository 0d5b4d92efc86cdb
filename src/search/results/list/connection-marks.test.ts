/*
 * Checks which connections of a list earn a mark for speed or price, and when a special price has
 * one name for all. The expected marks are given as places in the input. Prices are built by
 * priceOf, which runs them through the real schema, so that the functions get the shape they read
 * elsewhere.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { exampleConnections } from '#records/connections/example-connections';
import { priceCheckResult } from '#records/price-check';
import type { ConnectionPrice } from '#travel/pricing/connection-prices';
import { cheapestPrices, commonPriceTypes, fastestConnections } from './connection-marks';

// All leave at 07:00, so the arrival alone decides: 90, 75 and 135 minutes mark the second.
test.each([
  ['the one that takes the least time', ['08:30', '08:15', '09:15'], [1]],
  ['all that take it, beside one that takes more', ['08:30', '08:15', '08:15'], [1, 2]],
  ['none where all take it', ['08:15', '08:15'], []],
  ['none where there is no other', ['08:30'], []],
])('the fastest: %s', (_, arrivals, places) => {
  const connections = exampleConnections(...arrivals.map((arrival): [string, string] => ['07:00', arrival]));
  expect(fastestConnections(connections)).toEqual(places.map((place) => connections[place]));
});

/** What a seat costs in each class, in grosze, and what speaks against one in second class. */
function priceOf(firstClass: number, secondClass: number, komunikatKod = 0, special = {}): ConnectionPrice {
  const seat = { rodzajMiejscaKod: 1, ...special };
  const ceny = [
    { ...seat, klasa: 1, cena: firstClass },
    { ...seat, klasa: 2, cena: secondClass, komunikatKod },
  ];
  return { ...v.parse(priceCheckResult, { ceny, kodKorelacji: '' }), state: 'loaded', optional: true };
}

// Each class is judged by itself, first class before second, which is why one row expects place 1
// before place 0. A price of 0 counts as none. With code 11 the least price, 59.00, isn't shown,
// and the mark doesn't pass on to 70.00; first class adds nothing, as all cost 120.00 there.
test.each<[string, ConnectionPrice[], number[]]>([
  [
    'are those with the lowest price of either class',
    [priceOf(120_00, 0), priceOf(99_00, 59_00), priceOf(99_00, 70_00)],
    [1, 2],
  ],
  ['are none where all cost the same', [priceOf(99_00, 59_00), priceOf(99_00, 59_00)], []],
  ['can be one in each class', [priceOf(120_00, 59_00), priceOf(99_00, 70_00)], [1, 0]],
  ['are none where nothing has a price', [priceOf(0, 0), 'failed'], []],
  ['are none while a price may still be lower', [priceOf(99_00, 59_00), 'loading'], []],
  [
    'are none where the least price isn’t shown',
    [priceOf(120_00, 59_00, 11), priceOf(120_00, 70_00), priceOf(120_00, 80_00)],
    [],
  ],
  ['are none beside those that failed', ['failed', priceOf(99_00, 59_00)], []],
])('the cheapest %s', (_, prices, places) => {
  expect([...cheapestPrices(prices)]).toEqual(places.map((place) => prices[place]));
});

const early = priceOf(99_00, 59_00, 0, { cenaTypKod: 2, cenaTypNazwa: 'Early price/up to 30% off' });
const ordinary = priceOf(99_00, 59_00);

// Entries without any price are skipped, but an ordinary price counts as an empty list of names.
// That differs from a special one and gives undefined, while ordinary prices alone agree on the
// empty list.
test.each<[string, ConnectionPrice[], readonly string[] | undefined]>([
  ['all that have a price', [early, priceOf(0, 0), early, 'failed'], ['Early price']],
  ['all that are known so far', [early, 'loading'], ['Early price']],
  ['no train, where one has an ordinary price', [early, ordinary], undefined],
  ['none of many ordinary ones', [ordinary, ordinary], []],
])('the name of a special price is common to %s', (_, prices, types) => {
  expect(commonPriceTypes(prices)).toEqual(types);
});
