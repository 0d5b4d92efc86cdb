import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from '#records/price-check';
import { domesticFilter, placeKindWanted } from '#travel/search/facility-filter';
import { seatLine, seatPrice } from './seat-line';

/** Prices of second class in zloty, each with the offer abroad that it belongs to; 0 is a price at home. */
function priceWith(...seats: readonly (readonly [offer: number, zloty: number])[]) {
  return priceOf(...seats.map(([oferta, zloty]) => ({ oferta, cena: 100 * zloty })));
}

const soldOut = { cena: -1, komunikatKod: 30 };

/** The same of any places, by default seats in second class. */
function priceOf(...places: readonly object[]) {
  const ceny = places.map((place) => ({ klasa: 2, rodzajMiejscaKod: 1, ...place }));
  return {
    ...v.parse(priceCheckResult, { ceny, kodKorelacji: '' }),
    state: 'loaded',
    optional: true,
  } as const;
}

test.each([
  ['at home the full price', priceWith([0, 90], [0, 120]), 120],
  ['abroad the least one', priceWith([2, 214], [4, 150], [2, 180]), 150],
  ['never both ways for one', priceWith([1, 100], [4, 150]), 150],
  ['what is left', priceOf({ ...soldOut, oferta: 4 }, { cena: 18_000, oferta: 2 }), 180],
  ['both ways where there is no other', priceWith([1, 300], [1, 280]), 280],
  ['none before it is known', 'loading' as const, undefined],
])('a seat costs %s', (_, price, zloty) => {
  expect(seatLine(price, 2)?.price.gross).toBe(zloty && 100 * zloty);
  expect(seatLine(price, 1)).toBeUndefined();
});

test('who searches for couchettes is told what one costs', () => {
  const place = (rodzajMiejscaKod: number, cena: number) => ({ klasa: 2, rodzajMiejscaKod, cena });
  const { lines } = v.parse(priceCheckResult, { ceny: [place(1, 60), place(2, 90)], kodKorelacji: '' });
  const price = { ...priceWith(), lines };
  const kinds = [{}, { couchette: true }, { bed: true }].map((wish) =>
    placeKindWanted({ ...domesticFilter, ...wish }),
  );
  expect(kinds.map((kind) => seatPrice(price, 2, kind))).toMatchObject([
    { price: { gross: 60 } },
    { price: { gross: 90 } },
    'none',
  ]);
});

test.each([
  ['its price', priceWith([0, 90]), 2, { price: { gross: 9_000 } }],
  ['that there is none where only the other class has one', priceWith([0, 90]), 1, 'none'],
  ['the same where it is sold out', priceOf(soldOut, { cena: 9_000, klasa: 1 }), 2, 'none'],
  ['that the train is full', priceOf(soldOut, { ...soldOut, rodzajMiejscaKod: 2 }), 1, 'full'],
  ['to ask where only berths are left', priceOf(soldOut, { cena: 9_000, rodzajMiejscaKod: 2 }), 2, 'unknown'],
  ['to ask where none has one', priceWith([0, 0]), 2, 'unknown'],
  ['to ask where the answer failed', 'failed' as const, 2, 'unknown'],
  ['to wait', 'loading' as const, 2, 'loading'],
])('of a seat one is told %s', (_, price, travelClass, told) => {
  const seat = seatPrice(price, travelClass);
  if (typeof told === 'string') expect(seat).toBe(told);
  else expect(seat).toMatchObject(told);
});
