import { afterAll, describe, expect, test, vi } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { logIn } from '#core/session/session';
import { loadSecureSettings, saveSession, session } from '#core/session/session-store';
import { type InvoiceData, noInvoiceData } from '#records/invoice-data';
import { registeredTicket } from '#records/tickets/read-ticket';
import { isGivenBack, type TicketTransaction } from '#records/tickets/ticket';
import { purchaseNumbers } from '#records/tickets/ticket-group';
import { isIncluded } from '#records/tickets/ticket-variant';
import { oneOf } from '#store/conditions';
import { find, replaceAll } from '#store/table';
import { ticketGroups } from '#store/tables/ticket-tables';
import { findTicketGroup } from '#store/ticket-store';
import { renewPurchase } from '#tickets/update/renew-purchase';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { createGateway } from '../../../gateway/app.ts';
import { toCracow } from '../../../gateway/sale/example-sale.ts';
import { registerLuggage } from '../registration/register-luggage';
import { returnTicket } from '../returns/return-ticket';
import { payOrder } from './begin-payment';
import { fetchTicketsState } from './calls/sale-calls';
import type { Clock } from './clock';
import { exampleOperator } from './example-operator';
import { arePaidBack, exchangeObstacle } from './exchanged-tickets';
import { takeFurther } from './follow-payment';
import { doTasks } from './paid-tickets';
import { amountOfOrder, type PaymentItem, type PaymentOrder } from './payment-state';
import { storedPayments, usePayments } from './stored-payments';
import { findUnfinished, resumeLeftPayment, resumePayment } from './unfinished-payments';
import type { WayToPay } from './ways-to-pay';

const origin = 'http://localhost';

process.env.STAND_IN_BANK_SECONDS = '0';
const gateway = createGateway();

interface Accident {
  /** The call that it happens at, counted from 0. */
  readonly call: number;
  /** Whether the gateway has carried the call out by then. */
  readonly isDone: boolean;
  /** Whether it meets all later calls, too. */
  readonly lasts: boolean;
  /** What the app gets in the place of an answer. */
  readonly happen: () => Promise<Response>;
}

let accident: Accident | undefined;
/** What was asked for since the last purchase has begun, by the app or on a page that it has opened. */
let calls: string[] = [];

async function reach(request: Request): Promise<Response> {
  const metoda = /"metoda":"(\w+)"/.exec(await request.clone().text())?.[1];
  const call = calls.push(metoda ?? new URL(request.url).pathname) - 1;
  if (!accident || call < accident.call) return gateway.fetch(request);
  const isFirst = call === accident.call;
  if (!isFirst && !accident.lasts) return gateway.fetch(request);
  if (isFirst && accident.isDone) await gateway.fetch(request);
  return accident.happen();
}

vi.stubGlobal('fetch', (address: string, options?: RequestInit) =>
  reach(new Request(new URL(address, origin), options)),
);

/** The names of the documents that were saved on the device. */
let saved: string[] = [];
vi.stubGlobal('document', {
  createElement: () => {
    const link = { download: '', click: () => saved.push(link.download) };
    return link;
  },
});

// The hours of a purchase pass at once.
vi.useFakeTimers({ toFake: ['Date'] });
afterAll(() => vi.useRealTimers());

const today = Date.now();

/** How often the app was opened. What an earlier run of it waits for never comes. */
let runs = 1;

const clock: Clock = {
  now: Date.now,
  wait: async (milliseconds) => {
    const run = runs;
    vi.setSystemTime(Date.now() + milliseconds);
    await new Promise((resolve) => setTimeout(() => run === runs && resolve(undefined), 1));
  },
};

async function holdTicket(request = toCracow()): Promise<PaymentOrder> {
  const { transactionNo, transactions } = await postSale(request, registeredTicket);
  return {
    id: String(transactionNo),
    userId: session().userId,
    items: transactions.map(itemOf),
    purchases: [transactionNo],
    clientName: 'Anna Nowak',
    clientEmail: 'anna.nowak@example.com',
    deviceId: 'device',
    language: 'pl',
    domestic: true,
    deadline: Date.now() + 20 * 60_000,
    exchanged: [],
  };
}

function itemOf({ transactionNo, price: { gross } }: TicketTransaction): PaymentItem {
  return { transactionNo, amount: gross, type: 'ticket' };
}

async function buy(order: PaymentOrder, type: WayToPay, pays = true): Promise<void> {
  const payment = { type, amount: amountOfOrder(order), blikCode: '123456' };
  await payOrder(order, payment, { clock, operator: exampleOperator(pays) });
  await finish();
}

async function finish(): Promise<void> {
  for (const payment of usePayments.getState().payments) {
    if (payment.state === 'paid') await doTasks(payment);
  }
}

async function openAnew(): Promise<void> {
  runs += 1;
  await loadSecureSettings();
  usePayments.setState(storedPayments());
  for (const unfinished of await findUnfinished()) {
    const { payment } = await resumePayment(unfinished, clock);
    await takeFurther(payment, { kind: 'told' });
  }
  await finish();
}

interface Books {
  transactions: { number: number; purchase: number; state: string; price: number }[];
  payments: { movements: { amount: number; by: string }[] }[];
}

async function readBooks(): Promise<Books> {
  const answer = await gateway.fetch(new Request(`${origin}/stand-in/books/json`));
  return answer.json() as Promise<Books>;
}

async function beginAnew(): Promise<void> {
  // The trains of the tickets haven't left yet.
  vi.setSystemTime(today);
  await replaceAll(ticketGroups, []);
  saved = [];
  gateway.beginAnew();
  gateway.faults.clear();
  await saveSession({ payments: '' });
  usePayments.setState(storedPayments());
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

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

async function holdWithInvoice(): Promise<PaymentOrder> {
  return { ...(await holdTicket()), invoice: buyer };
}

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

async function holdInVain(): Promise<PaymentOrder> {
  const bledy = [{ kod: 1, typ: 1, opisy: [] }];
  gateway.faults.add({ path: '/gateway/server/*', metoda: 'oplacBilet', body: { bledy } });
  return holdTicket();
}

const ways: readonly [string, () => Promise<PaymentOrder>, WayToPay, pays?: boolean][] = [
  ['there and back by BLIK', holdBothWays, 'Blik'],
  ['on a page, with an invoice', holdWithInvoice, 'P24WebView'],
  ['by the phone’s wallet', holdTicket, 'GooglePay'],
  ['in an exchange', holdInExchange, 'Blik'],
  ['whose tickets can’t be had', holdInVain, 'Blik'],
  ['whose page is closed unpaid', holdTicket, 'P24WebView', false],
  ['in an exchange that isn’t paid', holdInExchange, 'P24WebView', false],
];

/** Every ticket has come to an end, the money fits the paid ones, and these lie on the device. */
async function checkBooks(moment: string): Promise<void> {
  vi.setSystemTime(Date.now() + 3_600_000);
  const { transactions, payments } = await readBooks();
  const paid = transactions.filter(({ state }) => state === 'paid');
  const movements = payments.flatMap((payment) => payment.movements);
  expect(
    transactions.map(({ state }) => state),
    moment,
  ).not.toContain('reserved');
  expect(sum(movements.map(({ amount }) => amount)), moment).toBe(sum(paid.map(({ price }) => price)));
  // Only a payment that the app has never heard of goes back by itself.
  const isUnheard = moment === 'after /gateway/p24/payment/register/VANTU';
  if (!isUnheard)
    expect(
      movements.map(({ by }) => by),
      moment,
    ).not.toContain('lapse');
  const bought = paid.filter(({ number, purchase }) => number === purchase);
  const stored = await find(ticketGroups, { transactionNo: oneOf(bought.map(({ number }) => number)) });
  expect(stored.length, moment).toBe(bought.length);
  const documents = stored.map(({ ticketSeries, ticketNo }) => `${ticketSeries}${ticketNo}.pdf`);
  const names = saved.map((name) => name.split(' ').at(-1));
  expect(names, moment).toEqual(expect.arrayContaining(documents));
  expect(names, moment).toHaveLength(new Set(names).size);
  expect(session().payments, moment).toBe('');
}

/** One ticket is paid, the old or the new one, and the wallet says so too. Both are only where the service has refused it. */
async function checkExchange(
  { userId, purchases, exchanged, exchangedPurchase }: PaymentOrder,
  moment: string,
): Promise<void> {
  if (!exchangedPurchase) return;
  const { transactions } = await readBooks();
  const isPaid = (wanted = 0) => transactions.find(({ number }) => number === wanted)?.state === 'paid';
  const old = await findTicketGroup(userId, exchangedPurchase);
  const held = exchanged.filter(({ transactionNo }) => isPaid(transactionNo));
  const isHeld = held.length > 0;
  const shown = old?.tickets.filter((ticket) => !isIncluded(ticket) && !isGivenBack(ticket));
  expect(
    shown?.map(({ ticketNo }) => ticketNo),
    moment,
  ).toEqual(held.map(({ ticketNo }) => ticketNo));
  expect(old?.outdated, moment).toBeUndefined();
  expect(isHeld && isPaid(purchases[0]), moment).toBe(old?.exchangeRefusal !== undefined);
  expect(isHeld || isPaid(purchases[0]), moment).toBe(true);
}

const noAnswer = () => Promise.reject(new TypeError('Failed to fetch'));
const accidents: readonly [string, (close: () => void) => Promise<Response>, { lasts: boolean }][] = [
  [
    'the app is closed',
    (close) => {
      close();
      return new Promise(() => {});
    },
    { lasts: true },
  ],
  ['an answer is missing', noAnswer, { lasts: false }],
  ['an answer can’t be read', async () => Response.json({ message: 'OK' }), { lasts: false }],
  ['the network goes away', noAnswer, { lasts: true }],
];

describe.each(ways)('a purchase %s', (_way, hold, type, pays) => {
  test.each(accidents)(
    'ends well, at whichever call %s',
    async (_accident, happen, { lasts }) => {
      for (let call = 0, isOver = false; !isOver; call += 1) {
        for (const isDone of [false, true]) {
          await beginAnew();
          const order = await hold();
          calls = [];
          const closed = new Promise<void>((close) => {
            accident = { call, isDone, lasts, happen: () => happen(close) };
          });
          await Promise.race([closed, buy(order, type, pays).catch(() => undefined)]);
          accident = undefined;
          isOver = calls.length <= call;
          const moment = `${isDone ? 'after' : 'before'} ${calls[call]}`;
          await openAnew();
          await checkBooks(moment);
          await checkExchange(order, moment);
        }
      }
      // Dozens of purchases, on a machine that may be busy.
    },
    60_000,
  );
});

test('an exchange ends well, whichever call is refused', async () => {
  const bledy = [{ kod: 1, typ: 1, opisy: [] }];
  const refusedReturns = [];
  for (let call = 0, isOver = false; !isOver; call += 1) {
    await beginAnew();
    const order = await holdInExchange();
    calls = [];
    accident = { call, isDone: false, lasts: false, happen: async () => Response.json({ bledy }) };
    await buy(order, 'Blik').catch(() => undefined);
    accident = undefined;
    isOver = calls.length <= call;
    await openAnew();
    vi.setSystemTime(Date.now() + 3_600_000);
    await checkExchange(order, `refused: ${calls[call]}`);
    const old = order.exchangedPurchase && (await findTicketGroup(order.userId, order.exchangedPurchase));
    if (old?.exchangeRefusal !== undefined) refusedReturns.push(calls[call]);
  }
  expect(new Set(refusedReturns)).toEqual(new Set(['zwrocBilet']));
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
  calls = [];
  expect(await exchangeObstacle(order)).toBe(end);
  const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '123456' } as const;
  const { payment } = await payOrder(order, wish, { clock });
  expect(payment).toMatchObject({ state: 'registered' });
  expect(calls.filter((call) => call.includes('payment'))).toEqual([]);
});

test('whoever waits for a confirmation that never can be read is let go, and gets the money back with the places', async () => {
  await beginAnew();
  const order = await holdTicket();
  gateway.faults.add({ path: '/gateway/server/*', metoda: 'oplacBilet', body: {} });
  const wish = { type: 'Blik', amount: amountOfOrder(order), blikCode: '123456' } as const;
  const { payment } = await payOrder(order, wish, { clock });
  expect(payment).toMatchObject({ state: 'confirming' });
  vi.setSystemTime(order.deadline + 1_000);
  expect(await resumePayment(payment, clock)).toMatchObject({
    payment: { state: 'registered', end: 'refunded' },
  });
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
  calls = [];
  const closed = new Promise<void>((close) => {
    // The bank is asked about the payment.
    accident = { call: 3, isDone: true, lasts: true, happen: () => new Promise(() => close()) };
  });
  await Promise.race([closed, buy(order, 'Blik')]);
  accident = undefined;
  expect(await outdated()).toBe('exchange');
  await renewPurchase(old);
  expect(await outdated()).toBe('exchange');
  await openAnew();
  expect(await outdated()).toBeUndefined();
});

test('with an invoice, the tickets are downloaded once before it and once after it', async () => {
  await beginAnew();
  const order = await holdWithInvoice();
  calls = [];
  await buy(order, 'Blik');
  expect(calls.filter((call) => ['pobierzBilet', 'wystawFakture'].includes(call))).toEqual([
    'pobierzBilet',
    'wystawFakture',
    'pobierzBilet',
  ]);
});
