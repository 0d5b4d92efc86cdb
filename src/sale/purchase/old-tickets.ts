import { logException } from '#core/reports/log';
import { now } from '#core/time/warsaw-time';
import { isGivenBack } from '#records/tickets/ticket';
import { isSamePurchase } from '#records/tickets/ticket-group';
import { endExchange, markOutdated } from '#store/ticket-store';
import { isStartFarEnough } from '#tickets/ticket-rules';
import { renewPurchase } from '#tickets/update/renew-purchase';
import type { PaymentEnd, Purchase, PurchaseOrder } from './purchase-state';

/**
 * Reads the tickets anew that an order is to take the place of, and tells why they can't be exchanged any more: one of them was
 * given back on another phone, say, or it is too late for that.
 */
export async function exchangeObstacle({
  exchanged,
  exchangedPurchase,
}: PurchaseOrder): Promise<PaymentEnd | undefined> {
  if (!exchangedPurchase) return undefined;
  const { tickets = [] } = (await renewPurchase(exchangedPurchase)) ?? {};
  const held = exchanged.flatMap((old) => {
    return tickets.find((ticket) => isSamePurchase(ticket, old) && !isGivenBack(ticket)) ?? [];
  });
  if (held.length < exchanged.length) return 'exchangedGone';
  const time = now();
  return held.every((ticket) => isStartFarEnough(ticket, time)) ? undefined : 'exchangedTooLate';
}

/** Whether a purchase may still take the place of old tickets. Without the number of its payment it never does. */
export function mayReplace(purchase: Purchase): boolean {
  switch (purchase.state) {
    case 'registered':
      return false;
    case 'paying':
      return purchase.paymentId !== undefined;
    case 'confirming':
    case 'refunding':
      return true;
    case 'paid':
      return purchase.left.includes('exchange');
  }
}

/** Has the wallet say of old tickets that they are being exchanged, or no longer. */
export async function bindOldTickets({ order }: Purchase, isBound: boolean): Promise<void> {
  const { userId, exchangedPurchase } = order;
  if (!exchangedPurchase) return;
  const bound = isBound
    ? markOutdated(userId, exchangedPurchase, 'exchange')
    : endExchange(userId, exchangedPurchase);
  // The payment goes on, whatever the wallet says meanwhile.
  await bound.catch(logException);
}
