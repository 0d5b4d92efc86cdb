import { session } from '#core/session/session-store';
import { seasonOfferCodeOf } from '#records/offers/offer-codes';
import { isBound, mainTicketsOrReservations } from '#records/tickets/ticket-group';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { findTicketPage } from '#store/ticket-lists';
import { knownRows } from '#store/use-rows';
import type { SeasonTicket } from '#tickets/season/season-reservation';
import { fetchSeasonOffers } from '#tickets/season/season-ticket-of-seat';

/** How long the holder of a season ticket waits for its offer, in milliseconds. */
const patience = 1_000;

/**
 * All that lie on the phone and can still be used. What is new comes there while the traveller reads the trains, so nobody waits for
 * that; the offers are missing only on a newcomer's phone.
 */
export async function heldSeasonTickets(): Promise<readonly SeasonTicket[]> {
  const list = { userId: session().userId, kind: 'seasonTickets', isHistory: false } as const;
  const { purchases } = await findTicketPage({ ...list, search: '', offset: 0 });
  const tickets = purchases.filter((purchase) => !isBound(purchase)).flatMap(mainTicketsOrReservations);
  if (tickets.length === 0) return [];
  await Promise.race([fetchSeasonOffers(), new Promise((resolve) => setTimeout(resolve, patience))]);
  const offers = await knownRows(seasonOffers);
  return tickets.flatMap((ticket) => {
    const offer = offers.find(({ code }) => code === seasonOfferCodeOf(ticket));
    return offer ? [{ ticket, offer }] : [];
  });
}
