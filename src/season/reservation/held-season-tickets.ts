import { session } from '#core/session/session-store';
import { isBound, mainTicketsOrReservations } from '#records/tickets/ticket-group';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { findTicketPage } from '#store/ticket-lists';
import { knownRows } from '#store/use-rows';
import type { SeasonTicket } from '#tickets/season-reservation';
import { fetchSeasonOffers } from '#tickets/season-ticket-of-seat';
import { updateTickets } from '#tickets/update/update-tickets';

/** How long somebody who goes on from a train waits for what isn't on the phone yet, in milliseconds. */
const patience = 1_000;

/** What is wanted of the traveller's season tickets. Only where there is nothing is it worth waiting for news. */
export async function findSeasonTickets<Wanted>(
  wanted: (held: readonly SeasonTicket[]) => readonly Wanted[],
): Promise<readonly Wanted[]> {
  const found = wanted(await storedSeasonTickets());
  if (found.length > 0) return found;
  const news = Promise.all([
    updateTickets({ kind: 'seasonTickets' }, { isForced: false }),
    fetchSeasonOffers(),
  ]);
  await Promise.race([news, new Promise((resolve) => setTimeout(resolve, patience))]);
  return wanted(await storedSeasonTickets());
}

/** All that can still be used. */
async function storedSeasonTickets(): Promise<readonly SeasonTicket[]> {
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
