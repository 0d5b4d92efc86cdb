import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from '#records/price-check';
import { faresAbroad } from './fares-abroad';

/** As "place kind, class, offer, flexibility, type of the price, price". */
function read(...lines: readonly string[]) {
  const ceny = lines.map((line) => {
    const [rodzajMiejscaKod, klasa, oferta, elastycznosc, cenaTypKod = 1, cena = 100] = line
      .split(' ')
      .map(Number);
    return { rodzajMiejscaKod, klasa, oferta, elastycznosc, cenaTypKod, cena };
  });
  return v.parse(priceCheckResult, { ceny, kodKorelacji: '' }).lines;
}

test.each([
  [
    'a saver before the rest, and one fare for both ways at the end',
    ['1 2 1 1', '1 2 2 2', '1 2 2 1', '1 2 4 3'],
    ['1 4 3: 2', '1 2 2: 2', '1 2 1: 2', '1 1 1: 2'],
  ],
  ['both classes in one row', ['1 2 2 1', '1 1 2 1'], ['1 2 1: 1 2']],
  [
    'the cheapest first, whatever it binds to, and what is sold out last',
    ['1 1 3 2 1 0', '1 1 3 1 1 300', '1 1 2 1 1 200', '1 2 2 1 1 0', '1 2 4 3 1 250'],
    ['1 2 1: 1 2', '1 4 3: 2', '1 3 1: 1', '1 3 2: 1'],
  ],
  [
    'of equal prices the one that binds most',
    ['1 1 3 1', '1 1 3 2', '1 1 3 3'],
    ['1 3 3: 1', '1 3 2: 1', '1 3 1: 1'],
  ],
  ['seats, couchettes, beds', ['3 2 4 3', '2 2 1 1', '1 1 1 1'], ['1 1 1: 1', '2 1 1: 2', '3 4 3: 2']],
  ['no couchette in first class', ['2 1 3 1'], []],
  ['nothing by an unknown offer or terms', ['1 2 5 1', '1 2 2 4'], []],
  ['no line that stands for a missing price', ['1 2 2 1 0'], []],
  ['nothing of nothing', [], []],
])('fares abroad: %s', (_, lines, fares) => {
  const rows = faresAbroad(read(...lines)).map(({ placeKind, offer, flexibility, lines: inClasses }) => {
    return `${placeKind} ${offer} ${flexibility}: ${inClasses.map(({ travelClass }) => travelClass).join(' ')}`;
  });
  expect(rows).toEqual(fares);
});
