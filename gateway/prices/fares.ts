import { equipmentOf } from '../timetable/equipment.ts';
import type { Category } from '../timetable/lines.ts';
import type { Ride } from '../timetable/trains.ts';

/** Something to sit or lie on. The kinds are those of the timetable: 1 a seat, 2 a couchette, 3 a bed. */
export interface Place {
  kind: number;
  travelClass: 1 | 2;
}

/** In złote. The last kilometres of a long way cost less than the first, hence the exponent. */
const rate: Record<Category, number> = { VXA: 2.3, VXB: 1.7, VXC: 1, VXD: 0.85, ZKA: 0.7 };
const exponent = 0.75;

/** What first class costs of the second. */
export const firstClass = 1.5;

/** In grosze, by kind of place. No discount makes a berth cheaper. */
const supplements: Readonly<Record<number, number>> = { 2: 6000, 3: 14_000 };

/** Where a journey has one night train, its berths are sold with seats on all the others. */
export function placesOn(rides: readonly Ride[]): readonly Place[] {
  const kinds = new Set(rides.flatMap(({ train }) => equipmentOf(train).placeKinds));
  const hasFirstClass = rides.some(({ train }) => train.category !== 'ZKA');
  return [
    ...(hasFirstClass ? [{ kind: 1, travelClass: 1 } as const] : []),
    ...[...kinds].map((kind) => ({ kind, travelClass: 2 }) as const),
  ];
}

/** What one adult pays for the way, in grosze. */
export function fullFare(rides: readonly Ride[], { travelClass }: Place): number {
  return rides
    .map(({ train, from, to }) => trainFare(train.category, to.kilometre - from.kilometre, travelClass))
    .reduce((sum, fare) => sum + fare, 0);
}

export function trainFare(category: Category, kilometres: number, travelClass: 1 | 2): number {
  const secondClass = rate[category] * kilometres ** exponent;
  return 100 * Math.ceil(travelClass === 1 && category !== 'ZKA' ? firstClass * secondClass : secondClass);
}

/** What one traveller pays for lying down, in grosze. */
export function supplement(rides: readonly Ride[], { kind }: Place): number {
  const nights = rides.filter(({ train }) => equipmentOf(train).placeKinds.includes(kind));
  return nights.length * (supplements[kind] ?? 0);
}
