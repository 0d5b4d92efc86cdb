import { beforeEach, expect, test } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { queryClient } from '#core/queries';
import { foundConnections } from '#records/connections/connection';
import { isOnOffer, isSoldOut } from '#records/price-line';
import type { PriceCheckRequest } from '#records/sale-requests/search-requests';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { withRoute } from '#travel/change-route';
import {
  berlin,
  exampleDefaults,
  exampleReservation,
  exampleTravel,
  gdansk,
  poznan,
} from '#travel/example-travel';
import { connectionSearchRequest } from '#travel/search/search-request';
import type { Travel } from '#travel/travel';
import { linesOf } from './connection-prices';
import { type PriceCheck, priceQuestion, withReturnPrices } from './price-check';
import { bothWaysPriceRequest, priceCheckRequest } from './price-request';
import { seatPrice } from './seat-line';

const [warsaw, krakow, berlinMain] = [242, 40, 8_011_160];
const domestic = exampleTravel(gdansk, poznan);
const international = withRoute(domestic, { ...domestic.route, toStation: berlin }, exampleDefaults);

beforeEach(() => queryClient.clear());

async function connectionTo(station: number) {
  const [connection] = await postSale(
    {
      ...connectionSearchRequest(domestic),
      dataWyjazdu: '2027-01-13 00:00:00',
      stacjaWyjazdu: warsaw,
      stacjaPrzyjazdu: station,
      kategoriePociagow: undefined,
    },
    foundConnections,
  );
  if (!connection) throw new Error('The stand-in gateway has no such connection');
  return connection;
}

test('a journey at home has a price for each class', async () => {
  const request = priceCheckRequest(domestic, await connectionTo(krakow));
  const price = await queryClient.fetchQuery(priceQuestion(request));
  expect(price).toMatchObject({ state: 'loaded', distanceKm: expect.any(Number) });
  const seats = linesOf(price).filter(({ placeKind }) => placeKind === 1);
  expect(new Set(seats.map(({ travelClass }) => travelClass))).toEqual(new Set([1, 2]));
  expect(seats.every((line) => line.price.gross > 0 && !line.cached)).toBe(true);
});

test('a journey abroad has prices in euros, by offer', async () => {
  const request = priceCheckRequest(international, await connectionTo(berlinMain));
  const price = await queryClient.fetchQuery(priceQuestion(request));
  const lines = linesOf(price);
  expect(lines).toContainEqual(
    expect.objectContaining({ offer: 4, flexibility: 3, refundable: false, offerCodes: ['4-3-1-2'] }),
  );
  expect(lines.every(({ euroPrice }) => euroPrice.gross > 0 && euroPrice.currency === '€')).toBe(true);
});

test('a refusal is remembered as one, with its reason', async () => {
  const request = { ...priceCheckRequest(domestic, await connectionTo(krakow)), ofertaKod: 999 };
  const ask = () => queryClient.fetchQuery(priceQuestion(request));
  const refused = { state: 'refused', messages: [{ code: 4 }], distanceKm: expect.any(Number) };
  expect(await ask()).toMatchObject(refused);
  expect(await ask()).toMatchObject(refused);
  expect(requestsTo('/Sprzedaz')).toHaveLength(1);
});

test('a failure is an error, and the next question is sent again', async () => {
  const request = priceCheckRequest(domestic, await connectionTo(krakow));
  gateway.faults.add({ path: '*/Sprzedaz', status: 500, times: 1 });
  await expect(queryClient.fetchQuery(priceQuestion(request))).rejects.toMatchObject({ status: 500 });
  expect(await queryClient.fetchQuery(priceQuestion(request))).toMatchObject({ state: 'loaded' });
});

test('what is asked twice is sent once, also where one of them is optional', async () => {
  const connection = await connectionTo(krakow);
  const ask = (optional: boolean) => {
    return queryClient.fetchQuery(priceQuestion(priceCheckRequest(domestic, connection, { optional })));
  };
  const [first, second] = await Promise.all([ask(false), ask(true)]);
  expect(await ask(false)).toBe(first);
  expect(second).toBe(first);
  expect(requestsTo('/Sprzedaz')).toHaveLength(1);
});

test('a place costs nothing only for the holder of a season ticket', async () => {
  const connection = await connectionTo(krakow);
  const ceny = [
    { rodzajMiejscaKod: 1, klasa: 1 },
    { rodzajMiejscaKod: 1, klasa: 2, cena: 0 },
  ];
  gateway.faults.add({
    path: '*/Sprzedaz',
    metoda: 'sprawdzCene',
    body: { bledy: [], ceny, kodKorelacji: '' },
  });
  const offered = async (travel: Travel) => {
    const price = await queryClient.fetchQuery(priceQuestion(priceCheckRequest(travel, connection)));
    return [linesOf(price).map(isOnOffer), [1, 2].map((travelClass) => typeof seatPrice(price, travelClass))];
  };
  expect(await offered(domestic)).toEqual([
    [false, false],
    ['string', 'string'],
  ]);
  expect(await offered(exampleReservation(domestic))).toEqual([
    [false, true],
    ['string', 'object'],
  ]);
});

test('of free seats the last ones can be had, and none that is gone', async () => {
  const seat = { rodzajMiejscaKod: 1, cena: 0 };
  const ceny = [
    { ...seat, klasa: 1, komunikatKod: 30 },
    { ...seat, klasa: 2, komunikatKod: 999 },
  ];
  const answer = { bledy: [], ceny, kodKorelacji: '' };
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', body: answer });
  const request = priceCheckRequest(exampleReservation(domestic), await connectionTo(krakow));
  const price = await queryClient.fetchQuery(priceQuestion(request));
  expect(linesOf(price).map(isSoldOut)).toEqual([true, false]);
  expect(linesOf(price).map(isOnOffer)).toEqual([false, true]);
});

test('the way back from abroad is also sold together with the way there, and what is remembered stays', async () => {
  if (international.kind !== 'international') throw new Error('Berlin is abroad');
  const there = await connectionTo(berlinMain);
  const ask = (request: PriceCheckRequest) => queryClient.fetchQuery(priceQuestion(request));
  const alone = await ask(priceCheckRequest(international, there));
  const together = await ask(bothWaysPriceRequest(international, [there, there]));
  const offersOf = (price: PriceCheck) => new Set(linesOf(price).map(({ offer }) => offer));
  expect(offersOf(together)).toEqual(new Set([1]));
  expect(offersOf(withReturnPrices(alone, together))).toEqual(new Set([...offersOf(alone), 1]));
  expect(offersOf(await ask(priceCheckRequest(international, there)))).not.toContain(1);

  const refused: PriceCheck = { state: 'refused', messages: [], distanceKm: 0 };
  expect(withReturnPrices(refused, together)).toBe(together);
  expect(withReturnPrices(alone, refused)).toBe(alone);
});
