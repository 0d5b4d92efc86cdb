import { guardWithPin } from '#account/pin/pin-guard';
import { eventBusFire } from '#core/event-bus';
import { openOwnScreen, openScreenWhile } from '#core/navigation/own-screen';
import { goTo, screenOfNow } from '#core/navigation/screens';
import {
  currentWalletUserId,
  session,
  sessionOfNow,
  sessionStatus,
  walletOfNow,
} from '#core/session/session-store';
import { now } from '#core/time/warsaw-time';
import type { Ticket } from '#records/tickets/ticket';
import type { Journey } from '#travel/journey';
import type { ChosenLines } from '#travel/pricing/price-so-far';
import { analyticsSale } from './analytics-purchase';
import { leavePayment } from './checkout/cover-payment';
import { orderIdOf } from './checkout/payment-order';
import { PaymentScreen } from './checkout/payment-screen';
import type { PaymentOrder } from './payment/payment-state';
import { isBeingPaid } from './payment/stored-payments';
import { findUnfinished } from './payment/unfinished-payments';
import { holdPlaces, releasePlaces } from './registration/hold-places';
import { isHeld, type RegisteredSale, ticketsOf } from './registration/registered-sale';
import { PurchaseSuccessScreen } from './success/purchase-success-screen';
import { confirmLeaving } from './summary/confirm-leaving';
import { PurchaseSummaryScreen } from './summary/purchase-summary-screen';

/**
 * Leads from a composed journey to its paid tickets: holds the places, shows the summary and takes the payment. In an
 * exchange, the old tickets are given back for it. `onBought` is called as soon as it is paid. When it ends with `signedOut`,
 * somebody has to log in first, and the journey may then be another one.
 */
export async function buyJourney(
  journey: Journey,
  chosen: ChosenLines,
  exchanged: readonly Ticket[],
  onBought: () => void,
): Promise<'over' | 'left' | 'signedOut'> {
  const isOpen = screenOfNow();
  const isTheirs = sessionOfNow();
  const sale = await holdPlaces(journey, chosen, exchanged);
  if (!sale) return 'left';
  if (sale === 'signedOut') return afterSession(isOpen);
  const order = await payHeldPlaces(sale, isTheirs);
  if (!order) return 'left';
  if (order === 'signedOut') return afterSession(isOpen);
  if (order === 'over') {
    // Unless the traveller has already gone on to somewhere else.
    if (isOpen()) goTo('/buy');
    return 'over';
  }
  // Nobody goes back from their tickets to what they were made of.
  goTo('/buy');
  onBought();
  // As the tickets that it leads to, it stays while a session ends.
  await openScreenWhile<never>(walletOfNow(), (answer) => (
    <PurchaseSuccessScreen sale={sale} order={order} answer={answer} />
  ));
  return 'over';
}

/**
 * Leads to and fro between the summary and the payment. The places are given up when the traveller agrees to leave, and never
 * once a payment has taken care of them. When the session ends, the screens close: that is `signedOut`.
 */
async function payHeldPlaces(
  sale: RegisteredSale,
  isTheirs: () => boolean,
): Promise<PaymentOrder | 'over' | 'signedOut' | undefined> {
  const transactionNos = ticketsOf(sale).map(({ transactionNo }) => transactionNo);
  while (isTheirs()) {
    const answer = await openOwnScreen<'pay' | 'leave'>((answer) => (
      <PurchaseSummaryScreen sale={sale} answer={answer} />
    ));
    if (answer === 'pay') {
      eventBusFire('AnalyticsBeginCheckoutEvent', analyticsSale(sale));
      const mayPay = !session().usePinOnPayment || (await guardWithPin());
      if (!mayPay || !isTheirs()) continue;
      const paid = await openOwnScreen<PaymentOrder | 'over'>((answer) => (
        <PaymentScreen sale={sale} answer={answer} />
      ));
      if (paid && paid !== 'over') return paid;
      // Whoever leaves in the middle of a payment may have paid.
      const left = leavePayment(orderIdOf(sale));
      if (!isTheirs() || (!paid && !left && !isBeingPaid(transactionNos))) continue;
      // What couldn't be paid or confirmed keeps nobody from their places.
      void Promise.allSettled([left]).then(() => {
        if (isTheirs() && !isBeingPaid(transactionNos)) return releasePlaces(sale);
      });
      return 'over';
    }
    const isDecided = answer === 'leave' || !isHeld(sale, now());
    // The back gesture has closed the summary at once, and after a "no" it opens again.
    if (!isDecided && !(isTheirs() && (await confirmLeaving(sale)))) continue;
    if (isTheirs()) await releasePlaces(sale);
    return undefined;
  }
  return 'signedOut';
}

/** Whose session has ended by itself can log in and go on here, unless a payment is under way: they are asked to do so for that one. */
async function afterSession(isOpen: () => boolean): Promise<'signedOut' | 'left'> {
  if (sessionStatus(session()) !== 'expired') return 'left';
  const unfinished = await findUnfinished(currentWalletUserId());
  return unfinished.length === 0 && isOpen() ? 'signedOut' : 'left';
}
