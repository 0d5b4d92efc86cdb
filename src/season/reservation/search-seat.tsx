import { openScreenWhile } from '#core/navigation/own-screen';
import { walletOfNow } from '#core/session/session-store';
import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import type { Ticket } from '#records/tickets/ticket';
import { mainTicketsOrReservations, type TicketGroup } from '#records/tickets/ticket-group';
import { seatTravel } from '#tickets/season/season-reservation';
import { withSeasonOffer } from '#tickets/season/season-ticket-of-seat';
import { emptyRoute, type TravelRoute } from '#travel/travel';
import { completeTicketTerms, type TicketTerms } from '#travel/travel-from-ticket';
import { beginSeat } from './seat-basket';
import { SeatFormScreen } from './seat-form-screen';

/**
 * Leads somebody who has a season ticket to a seat on one of its trains: on the way of the ticket, or on the one that is given. As any
 * other, the search outlives a session that ends, and closes when somebody else logs in.
 */
export async function searchSeat(
  purchase: TicketGroup,
  route?: TravelRoute,
  departure?: VxcDateTime,
): Promise<void> {
  const isTheirs = walletOfNow();
  const [ticket] = mainTicketsOrReservations(purchase);
  if (!ticket) throw new Error('A season ticket without a ticket');
  const [season, terms] = await withLoadingOverlay(async () => [
    await withSeasonOffer(ticket),
    await completeTicketTerms(),
  ]);
  if (!isTheirs()) return;
  const travel = seatTravel(
    season,
    route ?? routeOf(ticket, terms),
    departure ?? firstDeparture(ticket, terms),
    terms,
  );
  const basket = beginSeat(travel);
  await openScreenWhile<never>(isTheirs, (answer) => <SeatFormScreen basket={basket} answer={answer} />);
}

/** The way of the ticket. One for any route has no stations. */
function routeOf({ sections }: Ticket, { stations }: TicketTerms): TravelRoute {
  const [first, last] = [sections.at(0), sections.at(-1)];
  return {
    ...emptyRoute,
    fromStation: first && stations.find(first.stationFromCode),
    toStation: last && stations.find(last.stationToCode),
  };
}

/** Now, or as soon as the ticket is valid. */
function firstDeparture({ validFrom }: Ticket, { now }: TicketTerms): VxcDateTime {
  return validFrom && isBefore(now, validFrom) ? validFrom : now;
}
