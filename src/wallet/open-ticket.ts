import { openRoom } from '#core/navigation/rooms';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';

/** Opens a purchase of whoever the phone shows the tickets of. It closes when that is somebody else. */
export async function openTicket(purchase: PurchaseNumbers, showsParent = true): Promise<void> {
  await openRoom('TicketScreen', { purchase, showsParent });
}
