import { openScreenWhile } from '#core/navigation/own-screen';
import { Room } from '#core/navigation/rooms';
import { openDialog, screenOfNow } from '#core/navigation/screens';
import { currentWalletUserId } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';
import { now } from '#core/time/warsaw-time';
import { connectionKey } from '#records/connections/connection-key';
import { type SeasonTicket, seasonTicketsFor, seatTravel } from '#tickets/season-reservation';
import { newBasket } from '#travel/basket';
import type { BasketStore } from '#travel/basket-store';
import { withConnection } from '#travel/change-travel';
import { knownTicketTerms } from '#travel/travel-from-ticket';
import { findSeasonTickets } from './held-season-tickets';
import { beginSeat } from './seat-basket';
import { SeatQuestion } from './seat-question';

/** The trains for which the traveller wants a ticket all the same. Nobody is asked twice. */
const declined = new Set<string>();
onUserChange(() => declined.clear());

/**
 * Asks somebody who has a season ticket for the train that they have chosen whether they only need a seat, and leads them to it. Gives
 * whether they go on to buy a ticket.
 */
export async function offerSeat(store: BasketStore): Promise<boolean> {
  const isOpen = screenOfNow();
  const owner = currentWalletUserId();
  const isTheirs = () => currentWalletUserId() === owner;
  const terms = await knownTicketTerms();
  const [first, ...others] = await findSeasonTickets((held) =>
    seasonTicketsFor(store.getState().journey.outbound, held, terms),
  );
  if (!isOpen() || !isTheirs()) return false;
  const { outbound } = store.getState().journey;
  const { connection, route } = outbound;
  if (!first || !connection || declined.has(connectionKey(connection))) return true;

  const season = await openDialog<SeasonTicket>((answer) => (
    <SeatQuestion seasonTickets={[first, ...others]} answer={answer} />
  ));
  if (!isOpen() || !isTheirs()) return false;
  if (!season) {
    declined.add(connectionKey(connection));
    return true;
  }
  const seats = beginSeat(withConnection(seatTravel(season, route, connection.departure, terms), connection));
  await openScreenWhile<never>(isTheirs, (answer) => (
    <Room name="CompositionScreen" basket={seats} answer={answer} />
  ));
  // Once the seat is bought, the search begins anew, as it does after a ticket.
  if (seats.getState().journey.outbound.kind !== 'reservationOnly') store.setState(newBasket(now()), true);
  return false;
}
