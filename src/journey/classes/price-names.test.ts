import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { priceCheckResult } from '#records/price-check';
import { priceNames } from './price-names';

beforeAll(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

const early = { cenaTypKod: 3, cenaTypNazwa: 'Early price/up to 30% off' };
const nameless = { cenaTypKod: 4 };
const usual = { cenaTypKod: 1 };
const soldOut = { ...usual, cena: 0 };

test.each([
  ['nothing of usual prices', [usual, usual], '', [undefined, undefined]],
  ['once what all have in common', [early, early], 'Early price, up to 30% off', [undefined, undefined]],
  [
    'the same beside what is sold out',
    [early, soldOut],
    'Early price, up to 30% off',
    [undefined, undefined],
  ],
  ['which one is special', [early, usual], 'Early price: up to 30% off', ['Early price', undefined]],
  ['a short name only once', [usual, nameless], '', [undefined, 'Special offer']],
])('special prices: tells %s', (_, prices, remark, marks) => {
  const ceny = prices.map((price, place) => ({ rodzajMiejscaKod: 1, klasa: 2 - place, cena: 100, ...price }));
  const { lines } = v.parse(priceCheckResult, { ceny, kodKorelacji: '' });
  const names = priceNames(lines);
  expect(names.remark).toBe(remark);
  expect(lines.map(names.markOf)).toEqual(marks);
});
