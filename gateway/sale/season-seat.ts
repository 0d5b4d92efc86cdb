import { seasonTickets } from '../reference/season-tickets/season-tickets.ts';
import { askedStation } from '../timetable/asked-station.ts';
import { seasonWays } from '../timetable/season-routes.ts';
import { isAbroad, type Ride } from '../timetable/trains.ts';
import { type Books, whyNotValid } from './books.ts';
import type { RefusedSale } from './refusals.ts';
import { isSeasonTicket, type Ticket } from './ticket.ts';
import { timeText } from './time-text.ts';

/** In kilometres: so much longer than the route of its ticket a journey may be. */
const tolerance = 10;

/** The season ticket with which somebody wants a seat on these trains, and whose it is; or why it isn't good for them. */
export function findSeasonTicket(
  books: Books,
  series: string,
  number: number,
  rides: readonly Ride[],
): { readonly ticket: Ticket; readonly owner: number } | RefusedSale {
  const found = books.findTicket(series, number);
  if (!found || !isSeasonTicket(found.ticket)) return 'unknownTicket';
  const { ticket, owner, state } = found;
  return whyNotValid(state) ?? whyNotGoodFor(ticket, rides) ?? { ticket, owner };
}

function whyNotGoodFor(ticket: Ticket, rides: readonly Ride[]): RefusedSale | undefined {
  const { waznoscBiletuOd: from, waznoscBiletuDo: to, ofertaKod } = ticket;
  const days = rides.map((ride) => timeText(ride.from.departure));
  if (!days.every((day) => from <= day && day <= to)) return 'notValidThen';
  const trains: readonly string[] | undefined = seasonTickets.find(({ code }) => code === ofertaKod)?.trains;
  // A bus may replace any train.
  const isGoodOn = ({ train: { category } }: Ride) =>
    !trains || category === 'ZKA' || trains.includes(category);
  if (!rides.every(isGoodOn)) return 'notValidOnTrain';
  return rides.some(isAbroad) || !isOnRoute(ticket, rides) ? 'notValidThere' : undefined;
}

/** Whether a journey is the way of a season ticket, or a part of it. */
function isOnRoute({ ofertaKod, odcinki: [route] }: Ticket, rides: readonly Ride[]): boolean {
  const [start, end] = [rides[0]?.from.station, rides.at(-1)?.to.station];
  if (!route?.stacjaOdKod) return true;
  if (!start || !end) return false;
  const distance = rides.reduce((sum, { from, to }) => sum + to.kilometre - from.kilometre, 0);
  if (distance > route.kilometry + tolerance) return false;

  const [from, to] = [askedStation(route.stacjaOdKod).stations, askedStation(route.stacjaDoKod).stations];
  const isForBothWays = seasonTickets.find(({ code }) => code === ofertaKod)?.route === 'bothWays';
  return seasonWays(route.stacjaOdKod, route.stacjaDoKod, ofertaKod)
    .filter(({ kilometres }) => Math.abs(kilometres - route.kilometry) <= tolerance)
    .some(({ stations }) => {
      // All stations of a city are as good as the one where most trains stop.
      const placeOf = (station: number) => {
        if (from.includes(station)) return 0;
        return to.includes(station) ? stations.length - 1 : stations.indexOf(station);
      };
      const [first, last] = [placeOf(start), placeOf(end)];
      if (first < 0 || last < 0) return false;
      return first < last || (isForBothWays && last < first);
    });
}
