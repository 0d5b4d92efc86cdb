import * as v from 'valibot';
import { create } from 'zustand';
import { useAppState } from '#core/app-state';
import { logException } from '#core/reports/log';
import { whileCalling } from '#core/running-call';
import { session, storedSession, storeSession } from '#core/session/session-store';
import { readableOnes } from '#records/services/read-values';
import { endExchange, markOutdated } from '#store/ticket-store';
import { endOf, endWith, next } from './next-state';
import { type Payment, type PaymentOrder, unsettledPayment } from './payment-state';

const list = v.fallback(v.pipe(v.string(), v.parseJson(), readableOnes(unsettledPayment, 'Payment')), []);

interface Known {
  readonly payments: readonly Payment[];
}

/** What an earlier run of the app has left. */
export function storedPayments(): Known {
  return { payments: v.parse(list, session().payments) };
}

/** The attempts to pay that this window knows of. Those that have ended stay until it is closed. */
export const usePayments = create<Known>(storedPayments);

/** All that was tried for the tickets of an order. */
export function attemptsAt({ id }: Pick<PaymentOrder, 'id'>): readonly Payment[] {
  return usePayments.getState().payments.filter(({ order }) => order.id === id);
}

/** Whether the bank may have taken the money for them by a code that had no answer. */
export function mayBeCharged(order: PaymentOrder): boolean {
  return attemptsAt(order).some((payment) => endOf(payment) === 'bankMayHaveBeenAsked');
}

/** Whether the same traveller has gone on to pay for something else. */
export function isOvertaken({ id, userId }: PaymentOrder): boolean {
  const { payments } = usePayments.getState();
  const begun = Math.max(...payments.filter(({ order }) => order.id === id).map(({ date }) => date));
  return payments.some(({ order, date }) => order.id !== id && order.userId === userId && date > begun);
}

/**
 * Whether money may still be taken for one of these tickets, or has been. Their places mustn't be given up then, even if the
 * traveller leaves.
 */
export function isBeingPaid(transactionNos: readonly number[]): boolean {
  return usePayments
    .getState()
    .payments.some(
      ({ state, order }) =>
        state !== 'registered' &&
        order.purchases.some((transactionNo) => transactionNos.includes(transactionNo)),
    );
}

function isSame(one: Payment, other: Payment): boolean {
  return one.order.id === other.order.id && one.date === other.date;
}

function withPayment<Kept extends Payment>(payments: readonly Kept[], payment: Kept): readonly Kept[] {
  return [...payments.filter((other) => !isSame(other, payment)), payment];
}

function isSettled(payment: Payment): boolean {
  return payment.state === 'registered' || (payment.state === 'paid' && payment.left.length === 0);
}

/** What a traveller has begun to pay and isn't done with: tickets that are paid may not have come onto the device yet. */
export function unfinishedOf(userId: number): readonly Payment[] {
  return usePayments
    .getState()
    .payments.filter((payment) => payment.order.userId === userId && !isSettled(payment));
}

async function readStored(): Promise<readonly Payment[]> {
  return v.parse(list, (await storedSession()).payments);
}

/** Whether a payment may still take the place of old tickets. Without its number it never does. */
function mayReplace(payment: Payment): boolean {
  switch (payment.state) {
    case 'registered':
      return false;
    case 'paying':
      return payment.paymentId !== undefined;
    case 'confirming':
    case 'refunding':
      return true;
    case 'paid':
      return payment.left.includes('exchange');
  }
}

/** Has the wallet say of old tickets that they are being exchanged, or no longer. */
async function bindOldTickets({ order }: Payment, isBound: boolean): Promise<void> {
  const { userId, exchangedPurchase } = order;
  if (!exchangedPurchase) return;
  const bound = isBound
    ? markOutdated(userId, exchangedPurchase, 'exchange')
    : endExchange(userId, exchangedPurchase);
  // The payment goes on, whatever the wallet says meanwhile.
  await bound.catch(logException);
}

/** Whether it is being registered. Only the window that does it can know how that ends. */
function isBeingRegistered(payment: Payment | undefined): boolean {
  return payment?.state === 'paying' && payment.paymentId === undefined;
}

/**
 * Stores a payment as it is now, or nothing of it any more once it is settled. Rejects when that fails, and where another
 * window has taken the app, as that one may have got further: only how a registration has ended is still news to it.
 */
export async function storePayment(payment: Payment): Promise<void> {
  const isBound = withPayment(usePayments.getState().payments, payment).some(
    (other) => other.order.id === payment.order.id && mayReplace(other),
  );
  // A payment that isn't settled leads here again when the app is closed in between, so no old ticket stays bound.
  if (!isBound) await bindOldTickets(payment, false);
  // Another window may have stored one of its own meanwhile.
  await navigator.locks.request('stored payments', async () => {
    const stored = await readStored();
    const { failure } = useAppState.getState();
    if (failure && !isBeingRegistered(stored.find((other) => isSame(other, payment)))) throw failure;
    const unsettled = withPayment<Payment>(stored, payment).filter((other) => !isSettled(other));
    await storeSession({ payments: unsettled.length > 0 ? JSON.stringify(unsettled) : '' });
  });
  remember(payment);
  if (isBound) await bindOldTickets(payment, true);
}

function remember(payment: Payment): void {
  usePayments.setState(({ payments }) => ({ payments: withPayment(payments, payment) }));
}

/** The same, where the payment has to go on whether it can be stored or not: what is stored still leads to its end. */
export async function storeIfPossible(payment: Payment): Promise<void> {
  await storePayment(payment).catch((error) => {
    logException(error);
    remember(payment);
  });
}

const nameOf = ({ order, date }: Payment) => `${order.id} ${date}`;

/** Has a payment registered, and its number stored. Another window that takes the app meanwhile waits for that in `latest`. */
export function whileRegistering<Result>(attempt: Payment, register: () => Promise<Result>): Promise<Result> {
  return whileCalling(`registration ${nameOf(attempt)}`, register);
}

/** An attempt as far as this window knows it. How its registration has ended, it may have to learn from another one. */
export async function latest(attempt: Payment): Promise<Payment> {
  const { payments } = usePayments.getState();
  const known = payments.find((other) => isSame(other, attempt)) ?? attempt;
  if (!isBeingRegistered(known)) return known;
  const stored = await whileRegistering(attempt, readStored);
  const found = stored.find((other) => isSame(other, attempt));
  return found ? next(found, { kind: 'found' }) : endWith(known, 'failed');
}

/** Settles once another window has taken the app from this one. */
const taken = new Promise<void>((resolve) => {
  useAppState.subscribe(({ failure }) => failure !== undefined && resolve());
});

/**
 * Lets one window at a time go on with a payment. A window that loses the app makes room at once: what still runs there stores
 * nothing any more, and comes to an end by itself.
 */
export function inOneWindow<Result>(payment: Payment, drive: () => Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const alone = navigator.locks.request(`payment ${nameOf(payment)}`, () => {
      const driven = drive();
      driven.then(resolve, reject);
      return Promise.race([driven, taken]);
    });
    alone.catch(reject);
  });
}
