import { session } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { tellEnd } from '../payment/tell-end';
import { type Clock, deviceClock } from './clock';
import { type Driven, drivePurchase, happen } from './drive-purchase';
import { finishQuietly } from './finish-purchase';
import { endOf } from './next-state';
import type { PaymentEnd, Purchase, PurchaseOrder } from './purchase-state';
import { driveAlone, latest, usePurchases } from './stored-purchases';

/** The payments that the app was closed in, without those that nobody could have paid. */
export async function findUnfinished(): Promise<readonly Purchase[]> {
  const unfinished: Purchase[] = [];
  for (const purchase of usePurchases.getState().purchases) {
    const found = await happen(purchase, { kind: 'found' });
    if (found.state !== 'registered' && found.state !== 'paid') unfinished.push(found);
  }
  return unfinished;
}

/** Goes on with a payment that has begun before. */
export function goOnWith(purchase: Purchase, clock: Clock = deviceClock): Promise<Driven> {
  return driveAlone(purchase, async () => drivePurchase(await latest(purchase), clock));
}

/** How a payment has ended for the traveller. Whatever is left to do for it goes on by itself from here. */
export function endOfDriven({ purchase }: Driven): PaymentEnd {
  const end = endOf(purchase) ?? 'unknown';
  if (end === 'unknown' || end === 'paid') void goOnInBackground();
  return end;
}

/** Between two attempts at what had no answer, in milliseconds. */
const shortestPause = 5_000;
const longestPause = 300_000;

let newestRound = 0;
let settling = Promise.resolve(true);

/**
 * Brings all that the signed-in traveller has begun to its end: what has had no answer is tried again later and later, or as
 * soon as the app comes back to the front or to a network. Called again, it begins at once.
 */
export async function goOnInBackground(): Promise<void> {
  newestRound += 1;
  const round = newestRound;
  for (let pause = shortestPause; round === newestRound; pause = Math.min(2 * pause, longestPause)) {
    settling = settling.then(settleAll);
    if (await settling) return;
    await deviceClock.wait(pause);
  }
}

/** Does what can be done now, and answers whether that was all. */
async function settleAll(): Promise<boolean> {
  let isAll = true;
  for (const purchase of openPurchases()) {
    const after = purchase.state === 'paid' ? purchase : (await goOnWith(purchase)).purchase;
    const end = endOf(after);
    if (after !== purchase && end) void tell(end, after.order);
    if (after.state !== 'paid') {
      if (!end) isAll = false;
      continue;
    }
    const { left, refused } = await finishQuietly(after);
    if (left.length > 0) isAll = false;
    const isUnseen = after !== purchase || after.interrupted;
    const areSaved = [...left, ...refused].every((task) => task !== 'download' && task !== 'documents');
    if (isUnseen && areSaved)
      showNotice({ level: 'information', text: t('downloadSuccess'), isAboutApp: true });
  }
  return isAll;
}

/** Those of the signed-in traveller on which something can be done without them. */
function openPurchases(): readonly Purchase[] {
  const { userId } = session();
  return usePurchases
    .getState()
    .purchases.filter(
      (purchase) =>
        purchase.order.userId === userId &&
        (purchase.state === 'paid' ? purchase.left.length > 0 : !endOf(purchase)),
    );
}

/** Tells how a payment has ended to somebody who is no longer on its screen. */
export async function tell(end: PaymentEnd, order: PurchaseOrder): Promise<void> {
  // What follows it waits for its turn.
  if (end === 'paid')
    showNotice({ level: 'information', text: t('paymentSettled'), duration: 8_000, isAboutApp: true });
  else await tellEnd(end, order);
}
