/** For tests: buys tickets on a phone where anything can happen at any call, and sees whether that ends well. */
import { afterAll, describe, expect, test, vi } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { endSession, logIn } from '#core/session/session';
import { currentWalletUserId, loadSecureSettings, saveSession, session } from '#core/session/session-store';
import type { Clock } from '#core/time/clock';
import { registeredTicket } from '#records/tickets/read-ticket';
import { isGivenBack, type TicketTransaction } from '#records/tickets/ticket';
import { isIncluded } from '#records/tickets/ticket-variant';
import { oneOf } from '#store/conditions';
import { find, replaceAll } from '#store/table';
import { ticketGroups } from '#store/tables/ticket-tables';
import { findTicketGroup } from '#store/ticket-store';
import { createGateway } from '../../../gateway/app.ts';
import { type SaleRequest, toCracow } from '../../../gateway/sale/example-sale.ts';
import { payOrder } from './begin-payment';
import { exampleOperator } from './example-operator';
import { takeFurther } from './follow-payment';
import { doTasks } from './paid-tickets';
import { amountOfOrder, type PaymentItem, type PaymentOrder } from './payment-state';
import { storedPayments, usePayments } from './stored-payments';
import { findUnfinished, resumePayment, settleOpenPayments } from './unfinished-payments';
import type { WayToPay } from './ways-to-pay';

const origin = 'http://localhost';

process.env.STAND_IN_BANK_SECONDS = '0';
export const gateway = createGateway();

interface Accident {
  /** The call that it happens at, counted from 0. */
  readonly call: number;
  /** Whether the gateway has carried the call out by then. */
  readonly isDone: boolean;
  /** Whether it meets all later calls, too. */
  readonly lasts: boolean;
  /** What the app gets in the place of the answer, if the gateway has given one. */
  readonly happen: (answer?: Response) => Promise<Response>;
}

/** What happens between the app and the gateway. */
export const line: {
  accident?: Accident | undefined;
  /** What was asked for since the last purchase has begun, by the app or on a page that it has opened. */
  calls: string[];
} = { calls: [] };

async function reach(request: Request): Promise<Response> {
  const metoda = /"metoda":"(\w+)"/.exec(await request.clone().text())?.[1];
  const call = line.calls.push(metoda ?? new URL(request.url).pathname) - 1;
  if (!line.accident || call < line.accident.call) return gateway.fetch(request);
  const isFirst = call === line.accident.call;
  if (!isFirst && !line.accident.lasts) return gateway.fetch(request);
  const { isDone, happen } = line.accident;
  return happen(isFirst && isDone ? await gateway.fetch(request) : undefined);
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

export const clock: Clock = {
  now: Date.now,
  wait: async (milliseconds) => {
    const run = runs;
    vi.setSystemTime(Date.now() + milliseconds);
    await new Promise((resolve) => setTimeout(() => run === runs && resolve(undefined), 1));
  },
};

export async function holdTicket(request: SaleRequest = toCracow()): Promise<PaymentOrder> {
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

export function itemOf({ transactionNo, price: { gross } }: TicketTransaction): PaymentItem {
  return { transactionNo, amount: gross, type: 'ticket' };
}

export async function buy(order: PaymentOrder, type: WayToPay, pays = true): Promise<void> {
  const payment = { type, amount: amountOfOrder(order), blikCode: '123456' };
  await payOrder(order, payment, { clock, operator: exampleOperator(pays) });
  await finish();
}

export async function finish(): Promise<void> {
  for (const payment of usePayments.getState().payments) {
    if (payment.state === 'paid') await doTasks(payment);
  }
}

export async function openAnew(): Promise<void> {
  runs += 1;
  await loadSecureSettings();
  usePayments.setState(storedPayments());
  for (const unfinished of await findUnfinished(session().userId)) {
    const { payment } = await resumePayment(unfinished, clock);
    await takeFurther(payment, { kind: 'told' });
  }
  await finish();
}

interface Books {
  transactions: { number: number; purchase: number; name: string; state: string; price: number }[];
  payments: { movements: { amount: number; by: string }[] }[];
}

export async function readBooks(): Promise<Books> {
  const answer = await gateway.fetch(new Request(`${origin}/stand-in/books/json`));
  return answer.json() as Promise<Books>;
}

export async function beginAnew(): Promise<void> {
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
export async function checkExchange(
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

/** Whoever has paid and has no ticket yet is asked to log in. Somebody else who does so instead is told nothing. */
async function logInAgain(moment: string): Promise<void> {
  const { payments } = await readBooks();
  const hasPaid = sum(payments.flatMap(({ movements }) => movements.map(({ amount }) => amount))) > 0;
  const isAsked = (await findUnfinished(currentWalletUserId())).length > 0;
  if (hasPaid && saved.length === 0) expect(isAsked, moment).toBe(true);
  await logIn('sam.reed@example.com', 'Coach5-Seat61!');
  const tell = () => expect.unreachable(moment);
  await settleOpenPayments({ tellEnd: tell, tellSaved: tell, tellExchanged: tell });
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
}

const noAnswer = () => Promise.reject(new TypeError('Failed to fetch'));
type Happen = (close: () => void, answer?: Response) => Promise<Response>;
const accidents: readonly [string, Happen, { lasts: boolean }][] = [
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
  [
    'the session ends',
    async (_close, answer) => {
      await endSession();
      return answer ?? Response.json({}, { status: 401 });
    },
    { lasts: false },
  ],
];

type TriedWay = [string, () => Promise<PaymentOrder>, WayToPay, pays?: boolean];

/** Has each accident happen at each call that a purchase makes, before the gateway has carried it out and after that. */
export function tryAccidents(ways: readonly TriedWay[]): void {
  describe.each(ways)('a purchase %s', (_way, hold, type, pays) => {
    test.each(accidents)(
      'ends well, at whichever call %s',
      async (_accident, happen, { lasts }) => {
        for (let call = 0, isOver = false; !isOver; call += 1) {
          for (const isDone of [false, true]) {
            await beginAnew();
            const order = await hold();
            line.calls = [];
            const closed = new Promise<void>((close) => {
              line.accident = { call, isDone, lasts, happen: (answer) => happen(close, answer) };
            });
            await Promise.race([closed, buy(order, type, pays).catch(() => undefined)]);
            line.accident = undefined;
            isOver = line.calls.length <= call;
            const moment = `${isDone ? 'after' : 'before'} ${line.calls[call]}`;
            if (session().userId === 0) await logInAgain(moment);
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
}
