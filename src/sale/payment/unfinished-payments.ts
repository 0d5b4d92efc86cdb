import { logException } from '#core/reports/log';
import { session, sessionStatus } from '#core/session/session-store';
import { type Clock, gatewayClock } from '#core/time/clock';
import { cancelTicket } from '#sale/registration/held-tickets';
import { fetchTicketsState } from './calls/sale-calls';
import { type Followed, followPayment, takeFurther } from './follow-payment';
import { endOf } from './next-state';
import { doTasks } from './paid-tickets';
import type { Payment, PaymentEnd, PaymentOrder } from './payment-state';
import { inOneWindow, isBeingPaid, latest, unfinishedOf } from './stored-payments';

/** What a traveller had to leave before it was done, without the payments that nobody could have made. */
export async function findUnfinished(userId: number): Promise<readonly Payment[]> {
  const isSignedIn = sessionStatus(session()) === 'signedIn';
  for (const payment of unfinishedOf(userId)) {
    // Nobody has to log in for one that their session's end has kept from beginning.
    const known = isSignedIn ? payment : await latest(payment);
    await takeFurther(known, { kind: 'found' });
  }
  return unfinishedOf(userId);
}

interface Resumed extends Followed {
  /** It has ended just now, so nobody has been told yet. */
  readonly isNews: boolean;
}

/** Goes on with a payment that has begun before. */
export function resumePayment(payment: Payment, clock: Clock = gatewayClock): Promise<Resumed> {
  return inOneWindow(payment, async () => {
    const known = await latest(payment);
    // A full device may have kept only its beginning, while the app went on and got the tickets.
    const areValid = endOf(known) === 'bankMayHaveBeenAsked' && (await areTicketsPaid(known.order));
    const begun = areValid ? await takeFurther(known, { kind: 'ticketsValid' }) : known;
    const followed = await followPayment(begun, clock);
    return { ...followed, isNews: endOf(followed.payment) !== endOf(known) };
  });
}

/** Without an answer nobody knows, and the traveller is told so. */
async function areTicketsPaid(order: PaymentOrder): Promise<boolean> {
  return (await fetchTicketsState(order).catch(logException)) === 'paid';
}

/** The same for one whose screen is gone. Nobody can pay for its places any more once it has failed, so others may have them. */
export async function resumeLeftPayment(payment: Payment, clock: Clock = gatewayClock): Promise<Resumed> {
  const resumed = await resumePayment(payment, clock);
  if (resumed.payment.state === 'registered') void releasePlaces(payment.order);
  return resumed;
}

async function releasePlaces({ purchases, onlyPlaces = [] }: PaymentOrder): Promise<void> {
  // Another attempt may have been charged.
  if (isBeingPaid(purchases)) return;
  // What can't be given up now lapses soon.
  for (const transactionNo of purchases) {
    await cancelTicket(transactionNo, onlyPlaces.includes(transactionNo)).catch(logException);
  }
}

/** What somebody has to be told who is no longer on the screen of their payment. */
export interface Tellers {
  readonly tellEnd: (end: PaymentEnd, order: PaymentOrder) => unknown;
  readonly tellSaved: (order: PaymentOrder) => unknown;
  readonly tellExchanged: (order: PaymentOrder) => unknown;
}

/**
 * Brings all that the signed-in traveller has begun as far as it gets without them. Rejects while something is left to do, as
 * that has to be tried again.
 */
export async function settleOpenPayments({ tellEnd, tellSaved, tellExchanged }: Tellers): Promise<void> {
  let left = 0;
  for (const open of openPayments()) {
    const { payment, isNews } =
      open.state === 'paid' ? { payment: open, isNews: false } : await resumePayment(open);
    // One that has ended before may be tried again by now: its screen was still there.
    if (isNews && payment.state === 'registered') void releasePlaces(payment.order);
    const end = endOf(payment);
    if (isNews && end) void tellEnd(end, payment.order);
    if (payment.state === 'paid') {
      const done = await doTasks(payment);
      const isAwaited = isNews || payment.interrupted;
      if (isAwaited && done.areSaved) tellSaved(payment.order);
      if (isAwaited && done.isExchanged) tellExchanged(payment.order);
      if (done.payment.left.length > 0) left += 1;
    } else if (!end) left += 1;
  }
  if (left > 0) throw new Error(`Payments that have to wait: ${left}`);
}

/** Those of the signed-in traveller on which something can be done without them. */
function openPayments(): readonly Payment[] {
  return unfinishedOf(session().userId).filter((payment) => payment.state === 'paid' || !endOf(payment));
}
