import { expect, test } from 'vitest';
import { moneyAtRate, timesMoney, vatOf } from './money';

test.each([
  [123, 23, 23],
  [999, 8, 74],
  [999, 0, 0],
])('of %i at %i%% VAT, %i is VAT', (gross, rate, vat) => {
  expect(vatOf(moneyAtRate(gross, rate))).toBe(vat);
});

test('half an amount has no half grosze', () => {
  expect(timesMoney(moneyAtRate(999, 8), 0.5)).toMatchObject({ gross: 499, net: 462, vatRate: 8 });
});
