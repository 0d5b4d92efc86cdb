import * as v from 'valibot';
import { expect, test } from 'vitest';
import { saleDiscount } from '#records/offers/sale-discount';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { allowsPurchaseInParts } from './purchase-in-parts';

const [statutory, employee] = [1, 3];

test.each([
  ['a pensioner', { kodZakupowy: 1390, rodzajKod: statutory }, false],
  ['a pensioner’s spouse', { kodZakupowy: 1510, rodzajKod: statutory }, false],
  ['the same by the plain code', { kodZakupowy: 51 }, false],
  ['an employee of a railway', { kodZakupowy: 1770, rodzajKod: employee }, false],
  ['a pupil', { kodZakupowy: 1370, rodzajKod: statutory }, true],
])('with the discount of %s: %j, buying in parts is allowed: %o', (_, discount, isAllowed) => {
  const travel = exampleTravel(gdansk, poznan);
  const passenger = newPassenger('adult', v.parse(saleDiscount, { ...discount, opisy: [] }));
  const passengers = [{ ...passenger, discount: undefined }, passenger, ...travel.passengers];
  expect(allowsPurchaseInParts({ ...travel, passengers })).toBe(isAllowed);
});
