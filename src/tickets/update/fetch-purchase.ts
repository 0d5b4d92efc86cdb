import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import type { Ticket } from '#records/tickets/ticket';
import {
  namesPurchase,
  namesTicket,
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
 * Asks the sale service for the tickets of a purchase as they are now: there are none where the traveller no longer has it. What
 * a ticket office or the web shop sold may be known there by its ticket alone, so the transaction does only where that has no number.
 */
export async function fetchPurchase(numbers: PurchaseNumbers): Promise<readonly Ticket[]> {
  const { transactionNo, ticketSeries, ticketNo } = numbers;
  const named = namesTicket(numbers)
    ? { transakcjaNr: null, biletSeria: ticketSeries, biletNr: ticketNo }
    : { transakcjaNr: transactionNo, biletSeria: null, biletNr: null };
  const { bilety } = await postSale({ metoda: 'pobierzBilet', ...named }, purchase, { timeout: patience });
  return bilety;
}
