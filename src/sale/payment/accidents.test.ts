import { expect, onTestFinished, test, vi } from 'vitest';
import { endSession, logIn } from '#core/session/session';
import { saveSession } from '#core/session/session-store';
import { type InvoiceData, noInvoiceData } from '#records/invoice-data';
import { payOrder } from './begin-payment';
import { fetchTicketsState } from './calls/sale-calls';
import { beginAnew, buy, clock, gateway, holdTicket, line, tryAccidents } from './example-accidents';
import { exampleOperator } from './example-operator';
import { newPayment } from './next-state';
import { ticketsOfOrder } from './paid-tickets';
import { amountOfOrder, type PaymentOrder } from './payment-state';
import { storedPayments, usePayments } from './stored-payments';
import { resumeLeftPayment, resumePayment, settleOpenPayments } from './unfinished-payments';

const buyer: InvoiceData = {
  ...noInvoiceData,
  kind: 'personal',
  firstName: 'Anna',
  lastName: 'Nowak',
  street: 'Długa',
  houseNumber: '12',
  postCode: '00-238',
  city: 'Warszawa',
};

/** Each way has a ticket of its own. */
async function holdBothWays(): Promise<PaymentOrder> {
  const [there, back] = [await holdTicket(), await holdTicket()];
  return {
    ...there,
    items: [...there.items, ...back.items],
    purchases: [...there.purchases, ...back.purchases],
  };
}

/** With a fee for the climate, which isn't registered yet. */
async function holdWithFee(): Promise<PaymentOrder> {
  const order = await holdTicket();
  return { ...order, items: [...order.items, { transactionNo: 0, amount: 1_000, type: 'fee' }] };
}

async function holdWithInvoice(): Promise<PaymentOrder> {
  return { ...(await holdTicket()), invoice: buyer };
}

async function holdInVain(): Promise<PaymentOrder> {
  const bledy = [{ kod: 1, typ: 1, opisy: [] }];
  gateway.faults.add({ path: '/gateway/server/*', metoda: 'oplacBilet', body: { bledy } });
  return holdTicket();
}

tryAccidents([
  ['there and back by BLIK', holdBothWays, 'Blik'],
  ['with a fee for the climate', holdWithFee, 'Blik'],
  ['on a page, with an invoice', holdWithInvoice, 'P24WebView'],
  ['by the phone’s wallet', holdTicket, 'GooglePay'],
  ['whose tickets can’t be had', holdInVain, 'Blik'],
  ['whose page is closed unpaid', holdTicket, 'P24WebView', false],
]);

test('whoever waits for a confirmation that never can be read is let go, and gets the money back with the places', async () => {
  await beginAnew();
  const order = await holdTicket();
  gateway.faults.add({ path: '/gateway/server/*', metoda: 'oplacBilet', body: {} });
  const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '123456' } as const;
  const { payment } = await payOrder(order, wish, { clock });
  expect(payment).toMatchObject({ state: 'confirming' });
  vi.setSystemTime(Number(order.deadline) + 1_000);
  expect(await resumePayment(payment, clock)).toMatchObject({
    payment: { state: 'registered', end: 'refunded' },
  });
});

test('who has their ticket isn’t told that the money comes back, though a full phone has kept only how the payment began', async () => {
  await beginAnew();
  const order = await holdTicket();
  await buy(order, 'Blik');
  const kept = newPayment(order, 'Blik', 0);
  await saveSession({ payments: JSON.stringify([kept]) });
  usePayments.setState(storedPayments());
  expect(await resumePayment(kept, clock)).toMatchObject({ payment: { state: 'paid' }, isNews: true });
});

test('whoever takes their time on the page of their bank can pay, also where nobody says how long the places are held', async () => {
  await beginAnew();
  const order = { ...(await holdTicket()), deadline: undefined };
  const operator = exampleOperator(true);
  const opened = Date.now();
  const show = async (page: string) => {
    await vi.waitFor(() => expect(Date.now() - opened).toBeGreaterThan(300_000), { interval: 1 });
    return operator.show(page);
  };
  const wish = { type: 'P24WebView', amount: amountOfOrder(order) } as const;
  const { payment } = await payOrder(order, wish, { clock, operator: { ...operator, show } });
  expect(payment).toMatchObject({ state: 'paid' });
});

test('a fee for the climate is registered only where the places are still held', async () => {
  await beginAnew();
  const order = await holdWithFee();
  vi.setSystemTime(Number(order.deadline) + 1_000);
  line.calls = [];
  const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '123456' } as const;
  const { payment } = await payOrder(order, wish, { clock });
  expect(payment).toMatchObject({ state: 'registered', end: 'expired' });
  expect(line.calls).not.toContain('wygenerujOplateDodatkowa');
});

test('nobody has to wait for the places of a payment that is refused after its screen is gone', async () => {
  await beginAnew();
  const order = await holdTicket();
  gateway.faults.add({ path: '*/payment/status/*', drop: true, times: 3 });
  const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '222222' } as const;
  const { payment } = await payOrder(order, wish, { clock });
  expect(await fetchTicketsState(order)).toBe('reserved');
  await resumeLeftPayment(payment, clock);
  await vi.waitFor(async () => expect(await fetchTicketsState(order)).toBe('other'));
});

test('nor for those of somebody who had to log in again while the page of their bank was open', async () => {
  await beginAnew();
  const order = await holdTicket();
  const show = vi.fn(() => new Promise<never>(() => {}));
  const wish = { type: 'P24WebView', amount: amountOfOrder(order) } as const;
  const ended = payOrder(order, wish, { clock, operator: { isOpen: true, show, close: () => {} } });
  await vi.waitFor(() => expect(show).toHaveBeenCalled(), { interval: 1 });
  await endSession();
  gateway.faults.add({ path: '*/payment/status/*', merge: { paymentStatus: 'REJECT' } });
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  await resumeLeftPayment((await ended).payment, clock);
  await vi.waitFor(async () => expect(await fetchTicketsState(order)).toBe('other'));
});

test('whoever is refused can try again for the same places, also while something is left to do for an earlier purchase', async () => {
  await beginAnew();
  const { locks } = navigator;
  onTestFinished(() => void Object.assign(navigator, { locks }));
  // As in a browser, one waits for the other.
  const turns = new Map<string, Promise<unknown>>();
  const request = (name: string, work: () => Promise<unknown>) => {
    const turn = Promise.resolve(turns.get(name)).then(work);
    turns.set(name, turn);
    return turn;
  };
  Object.assign(navigator, { locks: { request } });
  gateway.faults.add({ path: '/gateway/server/*', metoda: 'pobierzBiletPDF', status: 503 });
  await buy(await holdTicket(), 'Blik');

  const order = await holdTicket();
  const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '222222' } as const;
  const ended = payOrder(order, wish, { clock });
  const begun = { order, paymentId: expect.any(Number) };
  await vi.waitFor(() => expect(usePayments.getState().payments.at(-1)).toMatchObject(begun), {
    interval: 1,
  });
  const tellers = { tellEnd: vi.fn(), tellSaved: vi.fn(), tellExchanged: vi.fn() };
  await expect(settleOpenPayments(tellers)).rejects.toThrow('Payments that have to wait: 1');
  expect(await ended).toMatchObject({ payment: { end: 'refused' } });
  expect(await fetchTicketsState(order)).toBe('reserved');
});

test('whoever loses the network before their BLIK code is sent hears that the payment couldn’t begin', async () => {
  await beginAnew();
  const order = await holdTicket();
  onTestFinished(() => void Object.assign(navigator, { onLine: true }));
  Object.assign(navigator, { onLine: false });
  line.calls = [];
  const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '123456' } as const;
  expect(await payOrder(order, wish, { clock })).toMatchObject({ payment: { end: 'notBegun' } });
  expect(line.calls.filter((call) => call.includes('/payment/register/'))).toEqual([]);
});

test('where a ticket can’t be read, that for the way back comes all the same', async () => {
  await beginAnew();
  const order = await holdBothWays();
  gateway.faults.add({ path: '/gateway/server/*', metoda: 'pobierzBilet', body: {}, times: 1 });
  await buy(order, 'Blik');
  expect((await ticketsOfOrder(order)).map(({ tickets: [ticket] }) => ticket?.transactionNo)).toEqual([
    order.purchases[1],
  ]);
});

test('with an invoice, the tickets are downloaded once before it and once after it', async () => {
  await beginAnew();
  const order = await holdWithInvoice();
  line.calls = [];
  await buy(order, 'Blik');
  expect(line.calls.filter((call) => ['pobierzBilet', 'wystawFakture'].includes(call))).toEqual([
    'pobierzBilet',
    'wystawFakture',
    'pobierzBilet',
  ]);
});
