import { openOwnScreen } from '#core/navigation/own-screen';
import { goTo, useNavigation } from '#core/navigation/screens';
import { sessionOfNow } from '#core/session/session-store';
import { now } from '#core/time/warsaw-time';
import type { Ticket } from '#records/tickets/ticket';
import type { Journey } from '#travel/journey';
import type { ChosenLines } from '#travel/pricing/price-so-far';
import { PaymentScreen } from './payment/payment-screen';
import type { PurchaseOrder } from './purchase/purchase-state';
import { isBeingPaid } from './purchase/purchases';
import { holdPlaces, releasePlaces } from './registration/hold-places';
import { isHeld, type RegisteredSale, ticketsOf } from './registration/registered-sale';
import { PurchaseSuccessScreen } from './success/purchase-success-screen';
import { confirmLeaving } from './summary/confirm-leaving';
import { PurchaseSummaryScreen } from './summary/purchase-summary-screen';

/**
 * Leads from a composed journey to its paid tickets: holds the places, shows the summary and takes the payment. In an
 * exchange, the old tickets are given back for it. `onBought` is called as soon as it is paid. When it ends with `signedOut`, somebody has to log in first, and the
 * journey may then be another one.
 */
export async function buyJourney(
  journey: Journey,
  chosen: ChosenLines,
  exchanged: readonly Ticket[],
  onBought: () => void,
): Promise<'over' | 'left' | 'signedOut'> {
  const opener = useNavigation.getState().screens.at(-1);
  const isTheirs = sessionOfNow();
  const sale = await holdPlaces(journey, chosen, exchanged);
  if (!sale || sale === 'signedOut') return sale ?? 'left';
  const order = await payHeldPlaces(sale, isTheirs);
  if (!order) return 'left';
  if (order === 'over') {
    // Unless the traveller has already gone on to somewhere else.
    if (!opener || useNavigation.getState().screens.includes(opener)) goTo('/buy');
    return 'over';
  }
  // Nobody goes back from their tickets to what they were made of.
  goTo('/buy');
  onBought();
  await openOwnScreen<never>((answer) => <PurchaseSuccessScreen sale={sale} order={order} answer={answer} />);
  return 'over';
}

/**
 * Leads to and fro between the summary and the payment. The places are given up when the traveller agrees to leave, and never
 * once a payment has taken care of them. When the session ends, the screens close, and the places lapse.
 */
async function payHeldPlaces(
  sale: RegisteredSale,
  isTheirs: () => boolean,
): Promise<PurchaseOrder | 'over' | undefined> {
  const transactionNos = ticketsOf(sale).map(({ transactionNo }) => transactionNo);
  while (isTheirs()) {
    // Whoever leaves the payment in the middle of it may have paid.
    if (isBeingPaid(transactionNos)) return 'over';
    const answer = await openOwnScreen<'pay' | 'leave'>((answer) => (
      <PurchaseSummaryScreen sale={sale} answer={answer} />
    ));
    if (answer === 'pay') {
      const paid = await openOwnScreen<PurchaseOrder | 'over'>((answer) => (
        <PaymentScreen sale={sale} answer={answer} />
      ));
      // Tickets that couldn't be confirmed keep nobody from their places.
      if (paid === 'over' && isTheirs() && !isBeingPaid(transactionNos)) await releasePlaces(sale);
      if (paid) return paid;
      continue;
    }
    const isDecided = answer === 'leave' || !isHeld(sale, now());
    // The back gesture has closed the summary at once, and after a "no" it opens again.
    if (isTheirs() && !isDecided && !(await confirmLeaving(sale))) continue;
    if (isTheirs()) await releasePlaces(sale);
    return undefined;
  }
  return undefined;
}
