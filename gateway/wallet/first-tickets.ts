import type { Account } from '../accounts/account.ts';
import { demonstrationAccounts } from '../accounts/demonstration-accounts.ts';
import type { TakenPlaces } from '../availability/free-places.ts';
import type { Language } from '../language.ts';
import { hasKitchen } from '../rolling-stock/train-sets.ts';
import type { Books } from '../sale/books.ts';
import { isAbroad, type Ride, type Train, trainsOn, warsawTimeOf } from '../timetable/trains.ts';
import { doneAt } from '../warsaw-time.ts';
import { type Buyer, createBuyer } from './buyer.ts';
import { buyPastJourneys } from './past-journeys.ts';
import { buySeasonTickets } from './season-tickets.ts';
import { buyUpcomingJourneys } from './upcoming-journeys.ts';

/**
 * Gives travellers the tickets that they have from the start, once something is asked for them: making them takes a moment.
 * Whoever has any also sits on a train, whenever that is.
 */
export function createFirstTickets(books: Books, taken: TakenPlaces) {
  /** When the trains arrive that they sit on. */
  const arrivals = new Map<number, number>();

  return (traveller: Account, language: Language): void => {
    const { tickets } = demonstrationAccounts.find(({ account }) => account.id === traveller.id) ?? {};
    const now = Date.now();
    const arrival = arrivals.get(traveller.id);
    if (!tickets || (arrival && arrival > now)) return;
    const buyer = createBuyer(books, taken, traveller, language);
    const ride = rideAt(now);
    arrivals.set(traveller.id, ride.to.arrival);
    board(buyer, ride);
    if (arrival || tickets === 'one') return;
    const today = warsawTimeOf(now).toPlainDate();
    buyUpcomingJourneys(books, buyer, today);
    buySeasonTickets(buyer, today);
    buyPastJourneys(buyer, today);
  };
}

function board({ buy }: Buyer, { train, from, to }: Ride): void {
  const departure = warsawTimeOf(from.departure).toPlainDateTime();
  doneAt(departure.subtract({ days: 2 }), () => {
    buy([[departure.toPlainDate(), train.number, from.station, to.station]]);
  });
}

/** All the way on a train with a kitchen: of those that run then, the one that arrives last. There always is one. */
function rideAt(time: number): Ride {
  const today = warsawTimeOf(time).toPlainDate();
  const [longest] = [today.subtract({ days: 1 }), today]
    .flatMap(trainsOn)
    .flatMap((train) => wholeRide(train) ?? [])
    .filter((ride) => ride.from.departure <= time && !isAbroad(ride) && hasKitchen(ride.train))
    .toSorted((one, other) => other.to.arrival - one.to.arrival);
  if (!longest) throw new Error('No train has a kitchen');
  return longest;
}

function wholeRide(train: Train): Ride | undefined {
  const [from, to] = [train.calls[0], train.calls.at(-1)];
  return from && to && { train, from, to };
}
