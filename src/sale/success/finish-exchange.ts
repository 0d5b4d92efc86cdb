import { isGivenBack } from '#records/tickets/ticket';
import { purchaseKey } from '#records/tickets/ticket-group';
import { fetchPurchase } from '#wallet/update/fetch-purchase';
import type { ExchangedTicket, PurchaseOrder } from '../purchase/purchase-state';
import { returnTicket } from '../returns/return-ticket';

export interface RefusedReturn {
  readonly ticket: ExchangedTicket;
  readonly reason: unknown;
}

/**
 * Gives the old tickets of an exchange back for the new purchase, and tells which couldn't be. It can be asked again: what
 * has already gone back stays as it is.
 */
export async function finishExchange({
  exchanged,
  purchases: [newPurchase],
}: Pick<PurchaseOrder, 'exchanged' | 'purchases'>): Promise<readonly RefusedReturn[]> {
  // Without its number it would be an ordinary return, with its fee.
  if (!newPurchase) throw new Error('An exchange needs the number of its new purchase');
  const refused: RefusedReturn[] = [];
  for (const ticket of exchanged) {
    try {
      if (!(await wasGivenBack(ticket))) await returnTicket(ticket, newPurchase);
    } catch (reason) {
      refused.push({ ticket, reason });
    }
  }
  return refused;
}

/** All tickets of a transaction go back together. */
async function wasGivenBack(ticket: ExchangedTicket): Promise<boolean> {
  const tickets = await fetchPurchase(ticket);
  return tickets.some(
    (now) => (ticket.transactionNo !== 0 || purchaseKey(now) === purchaseKey(ticket)) && isGivenBack(now),
  );
}
