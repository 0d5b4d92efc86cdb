import { stationName } from '../documents/written.ts';
import { hasKitchen, trainSetOf } from '../rolling-stock/train-sets.ts';
import { findTrain, warsawTimeOf } from '../timetable/trains.ts';
import { currentTime } from '../warsaw-time.ts';
import type { Dish } from './menu.ts';

export type PaymentType = 'Cash' | 'Card';

/** Where a train has somebody who cooks. */
export interface Kitchen {
  readonly id: number;
  /** As the app knows the train. */
  readonly trainNumber: number;
  readonly name: string;
  readonly relation: string;
  readonly paymentTypes: readonly PaymentType[];
  /** The numbers of its carriages; none where nobody knows them. */
  readonly carriages: readonly number[];
  /** When the train arrives, in milliseconds since 1970. */
  readonly arrival: number;
  isOpen: boolean;
  readonly soldOut: Set<Dish['id']>;
}

/** Their kitchens are always open, for whoever tries ordering out. */
const testTrains = [99998, 99999];

/** The kitchens that somebody has asked for, by their trains. */
export type Kitchens = Map<number, Kitchen>;

/** The kitchen of a train that runs now or leaves within the hour. */
export function kitchenOf(kitchens: Kitchens, trainNumber: number): Kitchen | undefined {
  const known = kitchens.get(trainNumber);
  if (known && known.arrival > currentTime()) return known;
  const kitchen = testTrains.includes(trainNumber) ? testKitchen(trainNumber) : runningKitchen(trainNumber);
  if (kitchen) kitchens.set(trainNumber, kitchen);
  return kitchen;
}

/** Their numbers are those of their trains, each with a 7 before it. */
export function findKitchen(kitchens: Kitchens, id: number): Kitchen | undefined {
  return [...kitchens.values()].find((kitchen) => kitchen.id === id);
}

function testKitchen(trainNumber: number): Kitchen {
  return {
    id: Number(`7${trainNumber}`),
    trainNumber,
    name: `TEST ${trainNumber}`,
    relation: `${trainNumber} Warszawa Centralna – Kraków Główny`,
    paymentTypes: ['Cash', 'Card'],
    carriages: [],
    arrival: Number.POSITIVE_INFINITY,
    isOpen: true,
    soldOut: new Set(),
  };
}

const hour = 3_600_000;

function runningKitchen(trainNumber: number): Kitchen | undefined {
  const now = currentTime();
  const today = warsawTimeOf(now).toPlainDate();
  const train = [today.subtract({ days: 1 }), today]
    .map((day) => findTrain(trainNumber, day))
    .find((found) => {
      const [first, last] = [found?.calls[0], found?.calls.at(-1)];
      return first && last && first.departure - hour < now && now < last.arrival;
    });
  const [first, last] = [train?.calls[0], train?.calls.at(-1)];
  if (!train || !first || !last || !hasKitchen(train)) return undefined;
  const { category, name } = train;
  return {
    id: Number(`7${trainNumber}`),
    trainNumber,
    name: `${category} ${trainNumber} ${name}`,
    relation: `${trainNumber} ${stationName(first.station)} – ${stationName(last.station)}`,
    // The oldest carriages have no till.
    paymentTypes: category === 'VXC' ? ['Card'] : ['Cash', 'Card'],
    carriages: trainSetOf(train)?.carriages.map(({ number }) => number) ?? [],
    arrival: last.arrival,
    isOpen: true,
    soldOut: new Set(),
  };
}
