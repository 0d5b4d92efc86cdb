import { expect, test } from 'vitest';
import { money, vatOf } from '#records/money';
import { totalToPay } from './total-to-pay';

const ticket = money({ gross: 10_800, vat: 800, vatRate: 8 });
const full = money({ gross: 21_600 });

test('what costs nothing leaves the rate of the VAT as it is', () => {
  const { toPay } = totalToPay({ prices: [ticket, ticket, money()], fullPrices: [] });
  expect(toPay).toMatchObject({ gross: 21_600, vatRate: 8 });
  expect(vatOf(toPay)).toBe(1_600);
});

test('what is paid on top is no part of the tickets', () => {
  const extraPayment = money({ gross: 200, vat: 37, vatRate: 23 });
  const { toPay, tickets } = totalToPay({ prices: [ticket], fullPrices: [], extraPayment });
  expect([toPay.gross, tickets]).toEqual([11_000, ticket]);
});

test.each([
  ['a discount', [ticket], 21_600],
  ['none', [ticket, ticket], undefined],
])('the price before discounts is told where there is %s', (_, prices, gross) => {
  expect(totalToPay({ prices, fullPrices: [full] }).beforeDiscount?.gross).toBe(gross);
});
