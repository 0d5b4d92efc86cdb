import type { Account } from '../accounts/account.ts';
import { demonstrationAccounts } from '../accounts/demonstration-accounts.ts';
import type { TakenPlaces } from '../availability/free-places.ts';
import type { Language } from '../language.ts';
import { trainSetOf } from '../rolling-stock/train-sets.ts';
import type { Books } from '../sale/books.ts';
import { isAbroad, type Ride, type Train, trainsOn, warsawTimeOf } from '../timetable/trains.ts';
import { createBuyer } from './buyer.ts';

const day = 86_400_000;

/**
 * Gives travellers the tickets that they have from the start, once something is asked for them. Whoever has any also has one for
 * a train that runs at that time.
 */
export function createFirstTickets(books: Books, taken: TakenPlaces) {
  const arrivals = new Map<number, number>();

  return (traveller: Account, language: Language): void => {
    const { hasTickets } = demonstrationAccounts.find(({ account }) => account.id === traveller.id) ?? {};
    if (!hasTickets || (arrivals.get(traveller.id) ?? 0) > Date.now()) return;
    const ride = rideAt(Date.now());
    createBuyer(books, taken, traveller, language).buy(ride.from.departure - 2 * day, [ride]);
    arrivals.set(traveller.id, ride.to.arrival);
  };
}

/** All the way on the train with a kitchen that runs the longest from then on. One always does. */
function rideAt(time: number): Ride {
  const today = warsawTimeOf(time).toPlainDate();
  const rides = [today.subtract({ days: 1 }), today]
    .flatMap(trainsOn)
    .flatMap((train) => wholeRide(train) ?? [])
    .filter((ride) => ride.from.departure <= time && !isAbroad(ride) && hasKitchen(ride.train))
    .toSorted((one, other) => other.to.arrival - one.to.arrival);
  const [longest] = rides;
  if (!longest) throw new Error('No train has a kitchen');
  return longest;
}

function wholeRide(train: Train): Ride | undefined {
  const [from, to] = [train.calls[0], train.calls.at(-1)];
  return from && to && { train, from, to };
}

function hasKitchen(train: Train): boolean {
  return trainSetOf(train)?.carriages.some(({ kind }) => kind === 'bistro' || kind === 'dining') ?? false;
}
