import { expect, test } from 'vitest';
import { saveSession } from '#core/session/session-store';
import { storedPayments } from './stored-payments';

/** As it has written them. */
const order = {
  id: '11',
  userId: 1,
  items: [{ transactionNo: 11, amount: 6_400, type: 'ticket' }],
  purchases: [11],
  clientName: 'Anna Nowak',
  clientEmail: 'anna.nowak@example.com',
  deviceId: 'device',
  language: 'pl',
  domestic: true,
  deadline: 1_200_000,
  exchanged: [],
};
const attempt = { order, date: 1_000, interrupted: false };

test('payments that an earlier version of the app has left open are still read', async () => {
  const stored = [
    {
      ...attempt,
      state: 'paying',
      type: 'Blik',
      paymentId: 7,
      since: 2_000,
      cancelled: false,
      lateQuestions: 0,
    },
    { ...attempt, state: 'confirming', type: 'Unknown', paymentId: 0, mayBeDone: true, refusals: 1 },
    { ...attempt, state: 'refunding', type: 'GooglePay', paymentId: 7, end: 'cancelled' },
    { ...attempt, state: 'paid', type: 'P24WebView', left: ['documents'], refused: [] },
  ];
  await saveSession({ payments: JSON.stringify(stored) });
  const [paying, confirming, refunding, paid] = storedPayments().payments;
  expect([paying, confirming, paid]).toEqual([stored[0], stored[1], stored[3]]);
  expect(refunding).toMatchObject({ state: 'refunding', end: 'failed' });
});
