import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from '#records/price-check';
import { exampleConnection } from '#travel/example-travel';
import { classesAtHome, onlyChoice } from './class-choice';

const first = { rodzajMiejscaKod: 1, klasa: 1, cena: 9_900 };
const second = { rodzajMiejscaKod: 1, klasa: 2, cena: 4_900 };
const couchette = { rodzajMiejscaKod: 2, klasa: 2, cena: 8_900 };
const bed = { rodzajMiejscaKod: 3, klasa: 1, cena: 15_900 };

function linesOf(...ceny: readonly object[]) {
  return v.parse(priceCheckResult, { ceny, kodKorelacji: '' }).lines;
}

test.each([
  ['the only class', [second], 4_900],
  ['the only class with a price', [{ ...first, cena: 0 }, second], 4_900],
  ['the only bed', [bed], 15_900],
  ['a class with a harmless remark', [{ ...second, komunikatKod: 999 }], 4_900],
  ['neither of two classes', [first, second], undefined],
  ['neither a class nor a couchette', [second, couchette], undefined],
  ['no class that can’t be had', [{ ...second, komunikatKod: 12 }], undefined],
  ['nothing of nothing', [], undefined],
])('takes %s', (_, lines, gross) => {
  expect(onlyChoice(linesOf(...lines))?.price.gross).toBe(gross);
});

test.each([
  ['all that the trains have', [1, 2, 3], [], [4_900, 9_900, 8_900, 15_900]],
  ['no bed where there is no sleeping car', [1, 2], [], [4_900, 9_900, 8_900]],
  ['seats where a train says nothing', [], [], [4_900, 9_900]],
  ['what the offer is good for', [1, 2, 3], [2, 4], [4_900, 15_900]],
])('there is %s to choose from', (_, placeKinds, codes, amounts) => {
  const [leg] = exampleConnection.legs;
  const legs = leg ? [{ ...leg, placeKinds }] : [];
  const offered = classesAtHome(linesOf(first, second, couchette, bed), { legs }, codes);
  expect(offered.map(({ price }) => price.gross)).toEqual(amounts);
});
