import { expect, test } from 'vitest';
import type { OperatorAnswer } from '#platform/payment-operator';
import { newFreePayment, newPayment, next, type PaymentEvent } from './next-state';
import type { Payment, PaymentOrder } from './payment-state';

const order: PaymentOrder = {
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

const registered = { kind: 'paymentRegistered', paymentId: 7, at: 1_000 } as const;
const found = { kind: 'found' } as const;
const refused = { kind: 'confirmationRefused', reason: undefined } as const;
const notValid = { kind: 'ticketsNotValid', at: 60_000 } as const;
const lapsed = { kind: 'ticketsNotValid', at: 1_200_001 } as const;
const left = (answer: OperatorAnswer) => ({ kind: 'pageLeft', answer, at: 60_000 }) as const;
const status = (status: 'Unknown' | 'Paid' | 'Reject' | 'Canceled' | 'ToReject', at = 2_000) =>
  ({ kind: 'paymentStatus', status, at }) as const;
const times = <Event>(count: number, event: Event) => Array<Event>(count).fill(event);

function after(begun: Payment, events: readonly PaymentEvent[]): Payment {
  return events.reduce(next, begun);
}

const blik = newPayment(order, 'Blik', 0);
const page = newPayment(order, 'P24WebView', 0);
const wallet = newPayment(order, 'GooglePay', 0);

test.each<[string, Payment, PaymentEvent[], object]>([
  [
    'a payment that the bank confirms leads to the sale',
    blik,
    [registered, status('Paid')],
    { state: 'confirming', paymentId: 7 },
  ],
  [
    'a refused one leads to another try',
    blik,
    [registered, status('Reject')],
    { state: 'registered', end: 'refused' },
  ],
  [
    'one that ended with the places may have been made',
    blik,
    [registered, status('Reject', 1_200_001)],
    { state: 'registered', end: 'failed' },
  ],
  [
    'a BLIK code waits for its bank',
    blik,
    [registered, ...times(9, status('Canceled', 145_000))],
    { state: 'paying' },
  ],
  [
    'a bank that stays silent loses its turn',
    blik,
    [registered, ...times(3, status('Unknown', 146_000))],
    { state: 'refunding', end: 'failed' },
  ],
  [
    'after a start the time counts from the payment',
    blik,
    [registered, found, ...times(3, status('ToReject', 146_000))],
    { state: 'refunding', interrupted: true },
  ],
  [
    'a page that was open when the app was closed leaves its bank the usual time',
    page,
    [
      registered,
      found,
      status('Unknown', 100_000),
      ...times(9, status('Unknown', 124_999)),
      ...times(2, status('Unknown', 125_000)),
    ],
    { state: 'paying', lateQuestions: 2 },
  ],
  [
    'a BLIK code without an answer may have been used',
    blik,
    [found, { kind: 'noAnswer' }],
    { state: 'paying' },
  ],
  ['a page that nobody has seen takes nothing', page, [found], { state: 'registered', end: 'notBegun' }],
  ['a page may stay open', page, [registered, ...times(9, status('Unknown', 900_000))], { state: 'paying' }],
  [
    'cancelled on the page is cancelled',
    page,
    [registered, left('cancel'), status('Canceled')],
    { state: 'registered', end: 'cancelled' },
  ],
  [
    'a page that is closed by hand is waited for like any other',
    page,
    [registered, left('closed'), ...times(9, status('Unknown', 84_999)), status('Paid', 85_000)],
    { state: 'confirming' },
  ],
  [
    'so is one that was cancelled, until its status says so, too',
    page,
    [registered, left('cancel'), ...times(9, status('Unknown', 84_999))],
    { state: 'paying' },
  ],
  [
    'whoever hears nothing then reads that money may have been taken',
    page,
    [registered, left('closed'), ...times(3, status('Canceled', 85_000)), { kind: 'refunded' }],
    { state: 'registered', end: 'failed' },
  ],
  [
    'a wallet that is closed has taken nothing',
    wallet,
    [left('closed')],
    { state: 'registered', end: 'cancelled' },
  ],
  [
    'only the status tells whether a page was paid',
    page,
    [registered, left('cancel'), status('Paid')],
    { state: 'confirming' },
  ],
])('%s', (_case, begun, events, expected) => {
  expect(after(begun, events)).toMatchObject(expected);
});

const confirming = after(blik, [registered, status('Paid')]);

test.each<[string, Payment, PaymentEvent[], object]>([
  [
    'valid tickets are all that counts',
    confirming,
    [refused, refused, { kind: 'ticketsValid' }],
    { state: 'paid', left: ['download', 'documents'] },
  ],
  [
    'without an answer it is looked up before it is tried again',
    confirming,
    [{ kind: 'noAnswer' }],
    { mayBeDone: true },
  ],
  ['the same after a start', confirming, [found], { mayBeDone: true }],
  [
    'two refusals are none',
    confirming,
    [refused, notValid, refused, notValid],
    { state: 'confirming', mayBeDone: false },
  ],
  [
    'after the third one the money goes back',
    confirming,
    [refused, notValid, refused, notValid, refused, notValid],
    { state: 'refunding', end: 'refunded' },
  ],
  ['without an answer it never does', confirming, times(9, { kind: 'noAnswer' }), { state: 'confirming' }],
  [
    'once the places have lapsed the money goes back',
    confirming,
    [{ kind: 'noAnswer' }, notValid, { kind: 'noAnswer' }, lapsed],
    { state: 'refunding', end: 'refunded' },
  ],
  [
    'a free journey can be tried again',
    newFreePayment(order, 0),
    [refused, notValid],
    { state: 'registered', end: 'failed' },
  ],
])('confirming a sale: %s', (_case, begun, events, expected) => {
  expect(after(begun, events)).toMatchObject(expected);
});
