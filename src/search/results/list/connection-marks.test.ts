import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from '#records/price-check';
import { exampleConnections } from '#search/results/found/example-connections';
import type { ConnectionPrice } from '#travel/pricing/connection-prices';
import { cheapestPrices, fastestConnections } from './connection-marks';

test('all connections that take the least time are the fastest', () => {
  const connections = exampleConnections(['07:00', '08:30'], ['08:00', '09:15'], ['10:00', '11:15']);
  expect([...fastestConnections(connections)]).toEqual(connections.slice(1));
});

test('of no connections none is the fastest', () => {
  expect(fastestConnections([]).size).toBe(0);
});

/** What a seat costs in each class, in grosze. */
function priceOf(firstClass: number, secondClass: number): ConnectionPrice {
  const seat = { rodzajMiejscaKod: 1 };
  const ceny = [
    { ...seat, klasa: 1, cena: firstClass },
    { ...seat, klasa: 2, cena: secondClass },
  ];
  return { ...v.parse(priceCheckResult, { ceny, kodKorelacji: '' }), state: 'loaded', optional: true };
}

test.each<[string, ConnectionPrice[], number[]]>([
  [
    'are those with the lowest price of either class',
    [priceOf(120_00, 0), priceOf(99_00, 59_00), priceOf(99_00, 70_00)],
    [1, 2],
  ],
  ['are none where nothing has a price', [priceOf(0, 0), 'failed'], []],
  ['are none while a price may still be lower', [priceOf(99_00, 59_00), 'loading'], []],
  ['are found beside one that failed', ['failed', priceOf(99_00, 59_00)], [1]],
])('the cheapest %s', (_, prices, places) => {
  expect([...cheapestPrices(prices)]).toEqual(places.map((place) => prices[place]));
});
