import { cardOfferCode } from '#records/offers/offer-codes';
import type { Ticket } from '#records/tickets/ticket';

/** The key of the text that says what has to be carried, where the wallet has only the facts of a ticket from the ticket office. */
export function originalText({ offerCode }: Pick<Ticket, 'offerCode'>) {
  return offerCode === cardOfferCode ? 'notATicketWarning' : 'carryPaperTicket';
}
