import type { InvoiceDocument } from '#records/tickets/invoice-document';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseKey, viewTickets } from '#records/tickets/ticket-group';

/**
 * The invoices of tickets, each once; none where one is still to be asked for. Those of dogs and luggage don't count as long
 * as the tickets that they belong to have none.
 */
export function listedInvoices(tickets: readonly Ticket[]): readonly InvoiceDocument[] {
  const views = viewTickets({ tickets });
  const deciding = views.length > 0 ? views : tickets;
  if (deciding.every(({ invoices }) => invoices.length === 0)) return [];
  return [...new Map(tickets.map((ticket) => [purchaseKey(ticket), ticket])).values()].flatMap(
    ({ invoices }) => invoices,
  );
}
