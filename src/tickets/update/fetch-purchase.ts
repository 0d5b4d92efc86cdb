import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import type { Ticket } from '#records/tickets/ticket';
import {
  namesPurchase,
  type PurchaseNumbers,
  purchasedTickets,
  purchaseNumbers,
  viewTickets,
} from '#records/tickets/ticket-group';

const purchase = v.object({
  bilety: v.pipe(
    purchasedTickets,
    v.check((tickets) => tickets.length === 0 || isPurchase(tickets), 'Tickets that make no purchase'),
  ),
});

/** Whether somebody can travel with the tickets, and find them again. */
function isPurchase(tickets: readonly Ticket[]): boolean {
  return viewTickets({ tickets }).length > 0 && namesPurchase(purchaseNumbers({ tickets }));
}

/** In milliseconds. A purchase is small, and whoever waits for it has the stored one. */
const patience = 20_000;

/**
 * Asks the sale service for the tickets of a purchase as they are now: there are none where the traveller no longer has it. One
 * without a transaction is known by its ticket.
 */
export async function fetchPurchase({
  transactionNo,
  ticketSeries,
  ticketNo,
}: PurchaseNumbers): Promise<readonly Ticket[]> {
  const numbers = transactionNo
    ? { transakcjaNr: transactionNo, biletSeria: null, biletNr: null }
    : { transakcjaNr: null, biletSeria: ticketSeries, biletNr: ticketNo };
  const { bilety } = await postSale({ metoda: 'pobierzBilet', ...numbers }, purchase, { timeout: patience });
  return bilety;
}
