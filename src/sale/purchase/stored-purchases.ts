import * as v from 'valibot';
import { create } from 'zustand';
import { useAppState } from '#core/app-state';
import { logException } from '#core/reports/log';
import { session, storeSession } from '#core/session/session-store';
import { readSecrets } from '#platform/secure-store';
import { readableOnes } from '#records/services/read-values';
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

/**
 * Stores a purchase as it is now, or nothing of it any more once it is settled. Rejects when that fails, and where another
 * window has taken the app, as that one may have got further.
 */
export async function storePurchase(purchase: Purchase): Promise<void> {
  const { failure } = useAppState.getState();
  if (failure) throw failure;
  // Another window may have stored one of its own meanwhile.
  await navigator.locks.request('stored purchases', async () => {
    const stored = v.parse(list, (await readSecrets()).get('currentPayment'));
    const unsettled = withPurchase<Purchase>(stored, purchase).filter((other) => !isSettled(other));
    await storeSession({ purchases: unsettled.length > 0 ? JSON.stringify(unsettled) : '' });
  });
  remember(purchase);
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

/** An attempt as far as this window knows it. */
export function latest(attempt: Purchase): Purchase {
  const { purchases } = usePurchases.getState();
  return purchases.find((other) => isSame(other, attempt)) ?? attempt;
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
    const alone = navigator.locks.request(`purchase ${purchase.order.id} ${purchase.date}`, () => {
      const driven = drive();
      driven.then(resolve, reject);
      return Promise.race([driven, taken]);
    });
    alone.catch(reject);
  });
}
