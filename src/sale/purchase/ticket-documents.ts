import { isRefusal } from '#core/gateway/api-error';
import { saveFile } from '#platform/files';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { oneOf } from '#store/conditions';
import { findTicketGroups } from '#store/ticket-store';
import { fetchTicketPdf } from '#tickets/ticket-pdf';
import type { PurchaseOrder } from './purchase-state';

/** The purchases of an order that lie in the wallet. */
export function ticketsOfOrder({ userId, purchases }: PurchaseOrder): Promise<readonly TicketGroup[]> {
  return findTicketGroups({ userId, transactionNo: oneOf(purchases) });
}

/**
 * Saves the documents of an order on the device, and gives the reasons for which any couldn't be had. All are saved together:
 * while some had no answer none is, so that none is saved again with those.
 */
export async function saveDocuments(order: PurchaseOrder): Promise<readonly unknown[]> {
  const groups = await ticketsOfOrder(order);
  const asked = await Promise.allSettled(groups.map(({ tickets }) => fetchTicketPdf(tickets)));
  const reasons = asked.flatMap((one) => (one.status === 'rejected' ? [one.reason] : []));
  if (reasons.every(isRefusal)) for (const one of asked) if (one.status === 'fulfilled') saveFile(one.value);
  return reasons;
}
