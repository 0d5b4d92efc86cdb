import { expect, test } from 'vitest';
import { shortPriceType } from './price-type';

test.each([
  [3, 'Super Promo/-30%', 'Super Promo'],
  [3, '/Super Promo', 'Super Promo'],
  [3, '', undefined],
  [1, 'Normal', undefined],
])('the price type %i, "%s", is called %s', (priceType, priceTypeName, name) => {
  expect(shortPriceType({ priceType, priceTypeName })).toBe(name);
});
