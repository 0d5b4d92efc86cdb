import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from '#records/price-check';
import { onlyChoice } from './class-choice';

const first = { rodzajMiejscaKod: 1, klasa: 1, cena: 9_900 };
const second = { rodzajMiejscaKod: 1, klasa: 2, cena: 4_900 };
const couchette = { rodzajMiejscaKod: 2, klasa: 2, cena: 8_900 };
const bed = { rodzajMiejscaKod: 3, klasa: 1, cena: 15_900 };

function choiceAmong(ceny: readonly object[], codes?: readonly number[]) {
  return onlyChoice(v.parse(priceCheckResult, { ceny, kodKorelacji: '' }).lines, codes)?.price.gross;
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
  expect(choiceAmong(lines)).toBe(gross);
});

test('only the places that the offer is good for count', () => {
  const lines = [first, second, couchette, bed];
  expect([1, 2, 3, 4].map((code) => choiceAmong(lines, [code]))).toEqual([9_900, 4_900, 8_900, 15_900]);
  expect(choiceAmong(lines, [1, 2])).toBeUndefined();
});
