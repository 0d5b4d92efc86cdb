import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { session } from '#core/session/session-store';
import type { Ticket } from '#records/tickets/ticket';
import {
  type PurchaseNumbers,
  purchasedTickets,
  type TicketGroup,
  viewTickets,
} from '#records/tickets/ticket-group';
import { storeTicketGroup } from '#store/ticket-store';

const purchase = v.object({
  bilety: v.pipe(
    purchasedTickets,
    v.check((tickets) => viewTickets({ tickets }).length > 0, 'A purchase without a ticket'),
  ),
});

/** Asks the sale service for the tickets of a purchase as they are now. One without a transaction is known by its ticket. */
export async function fetchPurchase({
  transactionNo,
  ticketSeries,
  ticketNo,
}: PurchaseNumbers): Promise<readonly Ticket[]> {
  const numbers = transactionNo
    ? { transakcjaNr: transactionNo, biletSeria: null, biletNr: null }
    : { transakcjaNr: null, biletSeria: ticketSeries, biletNr: ticketNo };
  const { bilety } = await postSale({ metoda: 'pobierzBilet', ...numbers }, purchase);
  return bilety;
}

/** Brings a purchase into the wallet of whoever is signed in, in place of the copy that is there. */
export async function downloadPurchase(transactionNo: number): Promise<TicketGroup> {
  const { userId } = session();
  const tickets = await fetchPurchase({ transactionNo, ticketSeries: '', ticketNo: 0 });
  const id = await storeTicketGroup({ userId, tickets });
  return { id, userId, tickets };
}
