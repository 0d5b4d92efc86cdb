import { session } from '#core/session/session-store';
import { isBound, mainTicketsOrReservations } from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { findTicketPage } from '#store/ticket-lists';
import { knownRows } from '#store/use-rows';
import type { SeasonTicket } from '#tickets/season-reservation';
import { updateTickets } from '#tickets/update/update-tickets';

/** How long somebody who goes on from a train waits for what isn't on the phone yet, in milliseconds. */
const patience = 1_000;

/** The season tickets of whoever is signed in that can still be used. */
export async function heldSeasonTickets(): Promise<readonly SeasonTicket[]> {
  const news = Promise.all([updateTickets({ kind: 'seasonTickets' }, { isForced: false }), fetchOffers()]);
  await Promise.race([news, new Promise((resolve) => setTimeout(resolve, patience))]);
  const offers = await knownRows(seasonOffers);
  const list = { userId: session().userId, kind: 'seasonTickets', isHistory: false } as const;
  const { purchases } = await findTicketPage({ ...list, search: '', offset: 0 });
  return purchases
    .filter((purchase) => !isBound(purchase))
    .flatMap(mainTicketsOrReservations)
    .flatMap((ticket) => {
      const offer = offers.find(({ code }) => code === ticket.offerCode);
      return offer ? [{ ticket, offer }] : [];
    });
}

/** On a newcomer's device they are still on their way. */
async function fetchOffers(): Promise<void> {
  if ((await knownRows(seasonOffers)).length > 0) return;
  await fetchTables([seasonOffers]).catch(() => undefined);
}
