import { beforeEach, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { newPayment, paidPayment } from '#sale/payment/next-state';
import type { PaidTask, PaymentOrder } from '#sale/payment/payment-state';
import { loginReason } from './login-reason';

beforeEach(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

const order = { items: [{ transactionNo: 1, amount: 6_000, type: 'ticket' }], exchanged: [] };
const begun = newPayment(order as unknown as PaymentOrder, 'Blik', 0);

test.each<[string, readonly PaidTask[], RegExp]>([
  ['tickets that aren’t on the phone yet', ['download', 'invoices'], /save them on this phone/],
  ['their PDFs', ['documents'], /save them on this phone/],
  ['an exchange', ['invoices', 'exchange'], /complete the exchange/],
  ['nothing but the invoice', ['invoices'], /^Only the invoice/],
])('who has to log in for %s reads that', (_, left, text) => {
  expect(loginReason([{ ...paidPayment(begun), left }])).toMatch(text);
});
