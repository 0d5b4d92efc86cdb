import { cardOfferCode } from '#records/offers/offer-codes';
import type { Ticket } from '#records/tickets/ticket';

const cardOffers = [0, cardOfferCode];

/** The key of the text that names a ticket by what it is. Tickets for a journey are named by their offer only. */
export function ticketNameKey({ variant, offerCode }: Ticket) {
  switch (variant) {
    case 'bike':
    case 'dog':
    case 'guideDog':
    case 'baggage':
      return variant;
    case 'season':
      return cardOffers.includes(offerCode) ? 'seasonKartaKolvena' : 'seasonTicket';
    default:
      return undefined;
  }
}
