import { type CarriageKind, carriagePlans } from '../rolling-stock/carriages/carriages.ts';

const [airConditioning, wifi, meals, sockets] = [303, 304, 309, 313];

const byClass = { 1: 301, 2: 302 };
const byPlaceKind: Readonly<Record<number, number>> = { 2: 310, 3: 311 };
/** Silence, families, wheelchairs, bicycles, business, and compartments. */
const byPlaceType: Readonly<Record<number, number>> = {
  52: 305,
  4: 306,
  51: 306,
  6: 307,
  24: 308,
  5: 312,
  1: 314,
  3: 314,
};

/** The codes of all that there is in a carriage. */
export function servicesIn(kind: CarriageKind): readonly number[] {
  const ofPlaces = carriagePlans[kind].places.flatMap((place) => [
    place.kind === 1 ? [byClass[place.travelClass], wifi] : [],
    byPlaceKind[place.kind] ?? [],
    byPlaceType[place.type] ?? [],
  ]);
  const hasMeals = kind === 'bistro' || kind === 'dining';
  const services = [ofPlaces.flat(), airConditioning, hasMeals ? meals : [], sockets].flat();
  return [...new Set(services)].toSorted((one, other) => one - other);
}
