/*
 * Parses small raw entries with the discount schemas and checks the price levels, texts and ages
 * that come out, then the step from purchase codes to plain ones.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { internationalSaleDiscount, plainDiscountCode, saleDiscount } from './sale-discount';

test('a discount holds for the price levels that are marked with exactly 1', () => {
  // The 2 of dov1 is truthy, yet VXB1 stays out.
  const { availability } = v.parse(saleDiscount, { opisy: [], diz1: 1, vi2: 1, dov1: 2, zov1: 0 });
  expect(availability).toEqual(['VXD1', 'VXC2']);
});

test('its texts lose what only a web page can show', () => {
  // Both fields get the same text, but only the description loses its paragraph tags.
  const text = 'Legitymacja<br><p>szkolna</p>';
  const entry = { opisy: [{ jezyk: 'UA', nazwa: 'Учень', opis: text, informacja: text }] };
  expect(v.parse(saleDiscount, entry)).toMatchObject({
    name: [{ language: 'uk', text: 'Учень' }],
    description: [{ language: 'uk', text: 'Legitymacja\nszkolna' }],
    info: [{ language: 'uk', text: 'Legitymacja\n<p>szkolna</p>' }],
  });
});

test.each([
  ['DZIECKO do 6 lat', 'child'],
  ['Bilet normalny', 'adult'],
])('abroad the discount "%s" is for an %s, whatever the service says', (nazwa, age) => {
  // The schema doesn't read these two codes; "dziec" in the lowercased name decides the age.
  const entry = { osobaTypKod: 0, rodzajKod: 9, opisy: [{ jezyk: 'PL', nazwa }] };
  expect(v.parse(internationalSaleDiscount, entry)).toMatchObject({ age, type: 'commercial' });
});

// For 1655, (1655 - 1000) / 10 is 65.5, which is cut to 65.
test.each([
  [7, 7],
  [999, 999],
  [1010, 1],
  [1655, 65],
])('the discount that is bought as %i is the %i of the offers', (code, plain) => {
  expect(plainDiscountCode(code)).toBe(plain);
});
