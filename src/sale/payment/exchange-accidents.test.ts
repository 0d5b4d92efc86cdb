import { expect, test, vi } from 'vitest';
import { logIn } from '#core/session/session';
import { purchaseNumbers } from '#records/tickets/ticket-group';
import { isIncluded } from '#records/tickets/ticket-variant';
import { registerLuggage } from '#sale/registration/register-luggage';
import { returnTicket } from '#sale/returns/return-ticket';
import { findTicketGroup } from '#store/ticket-store';
import { downloadPurchase, renewPurchase } from '#tickets/update/renew-purchase';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { abroad, toCracow } from '../../../gateway/sale/example-sale.ts';
import { confirmFreeOrder, payOrder } from './begin-payment';
import {
  beginAnew,
  buy,
  checkExchange,
  clock,
  finish,
  gateway,
  holdTicket,
  itemOf,
  line,
  openAnew,
  readBooks,
  tryAccidents,
} from './example-accidents';
import { arePaidBack, exchangeObstacle } from './exchanged-tickets';
import { amountOfOrder, type PaymentOrder } from './payment-state';
import { usePayments } from './stored-payments';

/** In the place of a ticket with a dog. */
async function holdInExchange(): Promise<PaymentOrder> {
  const old = await holdTicket();
  const [transactionNo = 0] = old.purchases;
  const travel = { ...exampleTravel(gdansk, poznan), additionalTickets: ['dog'] } as const;
  const { transactions } = await registerLuggage(travel, transactionNo);
  await buy({ ...old, items: [...old.items, ...transactions.map(itemOf)] }, 'Blik');
  const group = await findTicketGroup(old.userId, { transactionNo, ticketSeries: '', ticketNo: 0 });
  if (!group) throw new Error('There is nothing to exchange');
  const order = await holdTicket({ ...toCracow(), rodzajOperacji: 1, wymianaTransakcjaNr: transactionNo });
  return {
    ...order,
    exchanged: group.tickets
      .filter((ticket) => !isIncluded(ticket))
      .map((ticket) => purchaseNumbers({ tickets: [ticket] })),
    exchangedPurchase: purchaseNumbers(group),
  };
}

tryAccidents([
  ['in an exchange', holdInExchange, 'Blik'],
  ['in an exchange that isn’t paid', holdInExchange, 'P24WebView', false],
]);

test('an exchange ends well, whichever call is refused', async () => {
  const bledy = [{ kod: 1, typ: 1, opisy: [] }];
  const refusedReturns = [];
  for (let call = 0, isOver = false; !isOver; call += 1) {
    await beginAnew();
    const order = await holdInExchange();
    line.calls = [];
    line.accident = { call, isDone: false, lasts: false, happen: async () => Response.json({ bledy }) };
    await buy(order, 'Blik').catch(() => undefined);
    line.accident = undefined;
    isOver = line.calls.length <= call;
    await openAnew();
    vi.setSystemTime(Date.now() + 3_600_000);
    await checkExchange(order, `refused: ${line.calls[call]}`);
    const old = order.exchangedPurchase && (await findTicketGroup(order.userId, order.exchangedPurchase));
    if (old?.exchangeRefusal !== undefined) refusedReturns.push(line.calls[call]);
  }
  expect(new Set(refusedReturns)).toEqual(new Set(['zwrocBilet']));
}, 60_000);

test('a free seat is exchanged for another, whichever call gets no answer', async () => {
  await beginAnew();
  gateway.beginAnew({ hasTickets: true });
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  // The operator's card is there from her first call on.
  await holdTicket();
  const card = (await readBooks()).transactions.find(({ name }) => name === 'Karta Kolvena');
  const { ticketSeries, ticketNo } = purchaseNumbers(await downloadPurchase(card?.number ?? 0));
  const base = { biletPodstawowySeria: ticketSeries, biletPodstawowyNr: ticketNo };
  const seat = { ...toCracow(), ...base, biletTyp: 3 } as const;

  let held = await holdTicket(seat);
  await confirmFreeOrder(held, clock);
  for (let call = 0, isOver = false; !isOver; call += 1) {
    for (const isDone of [false, true]) {
      const [transactionNo = 0] = held.purchases;
      const old = purchaseNumbers(await downloadPurchase(transactionNo));
      const next = await holdTicket({ ...seat, rodzajOperacji: 1, wymianaTransakcjaNr: transactionNo });
      const order = { ...next, exchanged: [old], exchangedPurchase: old };
      line.calls = [];
      const happen = () => Promise.reject(new TypeError('Failed to fetch'));
      line.accident = { call, isDone, lasts: false, happen };
      await confirmFreeOrder(order, clock).catch(() => undefined);
      await finish();
      line.accident = undefined;
      isOver = line.calls.length <= call;
      await openAnew();
      await checkExchange(order, `${isDone ? 'after' : 'before'} ${line.calls[call]}`);
      const { transactions } = await readBooks();
      if (transactions.find(({ number }) => number === next.purchases[0])?.state === 'paid') held = order;
    }
  }
  expect(line.calls).toContain('zwrocBilet');
}, 60_000);

test.each([404, 408, 429])(
  'an old ticket that can’t be given back for a moment, with status %i, goes back later',
  async (status) => {
    await beginAnew();
    const order = await holdInExchange();
    gateway.faults.add({ path: '/gateway/server/*', metoda: 'zwrocBilet', status, times: 2 });
    await buy(order, 'Blik');
    expect(usePayments.getState().payments.at(-1)).toMatchObject({ left: ['exchange'], refused: [] });
    await finish();
    await checkExchange(order, 'later');
  },
);

test.each([
  [
    'was given back on another phone',
    ({ exchanged }: PaymentOrder) => Promise.all(exchanged.map((old) => returnTicket(old))),
    'exchangedGone',
  ],
  [
    'is for a train that is about to leave',
    async ({ userId, exchangedPurchase }: PaymentOrder) => {
      const group = exchangedPurchase && (await findTicketGroup(userId, exchangedPurchase));
      const departure = group?.tickets[0]?.sections[0]?.dateStart;
      vi.setSystemTime(departure?.subtract({ minutes: 4 }).epochMilliseconds ?? 0);
      await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
    },
    'exchangedTooLate',
  ],
])('nothing is paid for a ticket that takes the place of one that %s', async (_, change, end) => {
  await beginAnew();
  const order = await holdInExchange();
  await change(order);
  line.calls = [];
  expect(await exchangeObstacle(order)).toBe(end);
  const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '123456' } as const;
  const { payment } = await payOrder(order, wish, { clock });
  expect(payment).toMatchObject({ state: 'registered' });
  expect(line.calls.filter((call) => call.includes('payment'))).toEqual([]);
});

test('nothing is paid abroad on the day of the journey, when the terms of the old ticket no longer admit an exchange', async () => {
  await beginAnew();
  const held = await holdTicket(abroad('day', '2-1-1-2'));
  await buy(held, 'Blik');
  const [transactionNo = 0] = held.purchases;
  const { tickets } = await downloadPurchase(transactionNo);
  vi.setSystemTime(tickets[0]?.sections[0]?.dateStart?.startOfDay().epochMilliseconds ?? 0);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  const old = purchaseNumbers({ tickets });
  const order = await holdTicket(abroad('day', '4-3-1-2'));
  expect(await exchangeObstacle({ ...order, exchanged: [old], exchangedPurchase: old })).toBe(
    'exchangedTooLate',
  );
});

test('an old ticket that is returned elsewhere while the bank decides counts as no exchange, as a part of it was kept', async () => {
  const isPaidBack = async (meanwhile: (order: PaymentOrder) => Promise<unknown>) => {
    await beginAnew();
    const order = await holdInExchange();
    const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '123456' } as const;
    await payOrder(order, wish, { clock });
    await meanwhile(order);
    await finish();
    const old = order.exchangedPurchase && (await findTicketGroup(order.userId, order.exchangedPurchase));
    return old && arePaidBack(order, old);
  };
  expect(await isPaidBack(async () => {})).toBe(true);
  expect(await isPaidBack(({ exchanged }) => Promise.all(exchanged.map((one) => returnTicket(one))))).toBe(
    false,
  );
});

test('from the payment on the wallet says of the old ticket that it is being exchanged, until that has ended', async () => {
  await beginAnew();
  const order = await holdInExchange();
  const { exchangedPurchase: old = { transactionNo: 0, ticketSeries: '', ticketNo: 0 } } = order;
  const outdated = async () => (await findTicketGroup(order.userId, old))?.outdated;
  line.calls = [];
  const closed = new Promise<void>((close) => {
    // The bank is asked about the payment.
    line.accident = { call: 3, isDone: true, lasts: true, happen: () => new Promise(() => close()) };
  });
  await Promise.race([closed, buy(order, 'Blik')]);
  line.accident = undefined;
  expect(await outdated()).toBe('exchange');
  await renewPurchase(old);
  expect(await outdated()).toBe('exchange');
  await openAnew();
  expect(await outdated()).toBeUndefined();
});
