import { openScreenWhile } from '#core/navigation/own-screen';
import { Room } from '#core/navigation/rooms';
import { onMainPlace, openDialog, screenOfNow } from '#core/navigation/screens';
import { walletOfNow } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';
import { now } from '#core/time/warsaw-time';
import { connectionKey } from '#records/connections/connection-key';
import { newBasket } from '#travel/basket';
import type { BasketStore } from '#travel/basket-store';
import { hasAllStations, travelsOf } from '#travel/journey';
import { needsNothing } from '#travel/only-seat';
import { toldPrice } from '#travel/pricing/connection-prices';
import { isFull } from '#travel/pricing/seat-line';
import { knownTicketTerms } from '#travel/travel-from-ticket';
import { heldSeasonTickets } from './held-season-tickets';
import { NoSeatNeeded } from './no-seat-needed';
import { type SeasonWays, seasonTrains, seasonWaysOf, withSeats } from './season-ways';
import { beginSeats } from './seat-basket';
import { SeatQuestion } from './seat-question';

/** The trains for which the traveller wants a ticket all the same. Nobody is asked twice for the same journey. */
const declined = new Set<string>();
onUserChange(() => declined.clear());

// That ticket may be for a friend. Whoever is back at a main place may then want to come along on the same train.
onMainPlace(() => declined.clear());

/**
 * Asks somebody who has a season ticket for trains that they have chosen whether they only need a seat there, and leads them to it.
 * Gives whether they go on to buy tickets.
 */
export async function offerSeat(store: BasketStore): Promise<boolean> {
  // Where no place is left, there is none to reserve either, and the next screen says so.
  if (travelsOf(store.getState().journey).some((travel) => isFull(toldPrice(travel)))) return true;
  const isOpen = screenOfNow();
  const isTheirs = walletOfNow();
  const held = await heldSeasonTickets();
  if (held.length === 0) return isOpen() && isTheirs();
  const terms = await knownTicketTerms();
  if (!isOpen() || !isTheirs()) return false;
  const { journey } = store.getState();
  const [first, ...others] = seasonWaysOf(journey, held, terms);
  const trains = first ? seasonTrains(journey, first).map(connectionKey) : [];
  if (!first || trains.every((train) => declined.has(train))) return true;

  const buyTickets = () => {
    for (const train of trains) declined.add(train);
    return true;
  };
  if (needsNothing(withSeats(journey, first, terms))) {
    const wantsTicket = await openDialog<boolean>((answer) => (
      <NoSeatNeeded seasons={first} answer={answer} />
    ));
    return isOpen() && isTheirs() && wantsTicket === true && buyTickets();
  }
  const seasons = await openDialog<SeasonWays>((answer) => (
    <SeatQuestion journey={journey} choices={[first, ...others]} answer={answer} />
  ));
  if (!isOpen() || !isTheirs()) return false;
  if (!seasons) return buyTickets();
  const seats = beginSeats(withSeats(journey, seasons, terms), store.getState());
  await openScreenWhile<never>(isTheirs, (answer) => (
    <Room name="CompositionScreen" basket={seats} answer={answer} />
  ));
  // Once they are bought, the search begins anew, as it does after a ticket.
  if (!hasAllStations(seats.getState().journey)) store.setState(newBasket(now()), true);
  return false;
}
