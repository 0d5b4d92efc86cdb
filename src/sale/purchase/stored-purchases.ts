import * as v from 'valibot';
import { create } from 'zustand';
import { useAppState } from '#core/app-state';
import { logException } from '#core/reports/log';
import { session, storeSession } from '#core/session/session-store';
import { readSecrets } from '#platform/secure-store';
import { readableOnes } from '#records/services/read-values';
import { endWith, next } from './next-state';
import { bindOldTickets, mayReplace } from './old-tickets';
import { type Purchase, unsettledPurchase } from './purchase-state';

const list = v.fallback(v.pipe(v.string(), v.parseJson(), readableOnes(unsettledPurchase, 'Purchase')), []);

interface Known {
  readonly purchases: readonly Purchase[];
}

/** What an earlier run of the app has left. */
export function storedPurchases(): Known {
  return { purchases: v.parse(list, session().purchases) };
}

/** The attempts to pay that this window knows of. Those that have ended stay until it is closed. */
export const usePurchases = create<Known>(storedPurchases);

function isSame(one: Purchase, other: Purchase): boolean {
  return one.order.id === other.order.id && one.date === other.date;
}

function withPurchase<Kept extends Purchase>(purchases: readonly Kept[], purchase: Kept): readonly Kept[] {
  return [...purchases.filter((other) => !isSame(other, purchase)), purchase];
}

function isSettled(purchase: Purchase): boolean {
  return purchase.state === 'registered' || (purchase.state === 'paid' && purchase.left.length === 0);
}

async function readStored(): Promise<readonly Purchase[]> {
  return v.parse(list, (await readSecrets()).get('currentPayment'));
}

/** Whether its payment is being registered. Only the window that does it can know how that ends. */
function isBeingRegistered(purchase: Purchase | undefined): boolean {
  return purchase?.state === 'paying' && purchase.paymentId === undefined;
}

/**
 * Stores a purchase as it is now, or nothing of it any more once it is settled. Rejects when that fails, and where another
 * window has taken the app, as that one may have got further: only how a registration has ended is still news to it.
 */
export async function storePurchase(purchase: Purchase): Promise<void> {
  const isBound = withPurchase(usePurchases.getState().purchases, purchase).some(
    (other) => other.order.id === purchase.order.id && mayReplace(other),
  );
  // A purchase that isn't settled leads here again when the app is closed in between, so no old ticket stays bound.
  if (!isBound) await bindOldTickets(purchase, false);
  // Another window may have stored one of its own meanwhile.
  await navigator.locks.request('stored purchases', async () => {
    const stored = await readStored();
    const { failure } = useAppState.getState();
    if (failure && !isBeingRegistered(stored.find((other) => isSame(other, purchase)))) throw failure;
    const unsettled = withPurchase<Purchase>(stored, purchase).filter((other) => !isSettled(other));
    await storeSession({ purchases: unsettled.length > 0 ? JSON.stringify(unsettled) : '' });
  });
  remember(purchase);
  if (isBound) await bindOldTickets(purchase, true);
}

function remember(purchase: Purchase): void {
  usePurchases.setState(({ purchases }) => ({ purchases: withPurchase(purchases, purchase) }));
}

/** The same, where the purchase has to go on whether it can be stored or not: what is stored still leads to its end. */
export async function keepPurchase(purchase: Purchase): Promise<void> {
  await storePurchase(purchase).catch((error) => {
    logException(error);
    remember(purchase);
  });
}

const nameOf = ({ order, date }: Purchase) => `${order.id} ${date}`;

/** Has a payment registered, and its number stored. Another window that takes the app meanwhile waits for that in `latest`. */
export function whileRegistering<Result>(
  attempt: Purchase,
  register: () => Promise<Result>,
): Promise<Result> {
  return navigator.locks.request(`registration ${nameOf(attempt)}`, register);
}

/** An attempt as far as this window knows it. How its registration has ended, it may have to learn from another one. */
export async function latest(attempt: Purchase): Promise<Purchase> {
  const { purchases } = usePurchases.getState();
  const known = purchases.find((other) => isSame(other, attempt)) ?? attempt;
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
 * Lets one window at a time go on with a purchase. A window that loses the app makes room at once: what still runs there stores
 * nothing any more, and comes to an end by itself.
 */
export function driveAlone<Result>(purchase: Purchase, drive: () => Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const alone = navigator.locks.request(`purchase ${nameOf(purchase)}`, () => {
      const driven = drive();
      driven.then(resolve, reject);
      return Promise.race([driven, taken]);
    });
    alone.catch(reject);
  });
}
