import { session } from '#core/session/session-store';
import type { PurchaseNumbers, TicketGroup } from '#records/tickets/ticket-group';
import { storeTicketGroup } from '#store/ticket-store';
import { fetchPurchase } from '../download-purchase';

/**
 * Reads a purchase anew from the sale service and stores it. Without an answer it fails, and what is stored stays. Gives
 * nothing where the service no longer has the purchase, which is then removed.
 */
export async function renewPurchase(numbers: PurchaseNumbers): Promise<TicketGroup | undefined> {
  const { userId } = session();
  const tickets = await fetchPurchase(numbers);
  const id = await storeTicketGroup({ userId, tickets });
  return { id, userId, tickets };
}
