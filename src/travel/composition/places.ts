import type { Connection, ConnectionLeg } from '#records/connections/connection';
import type { PriceChoice } from '#records/price-line';
import { type PlacesType, placeTypeCodes } from '#records/trains/place';
import type { Travel } from '#travel/travel';

const { inCompartment, openCarriage, tableInCompartment, couchettes, ...special } = placeTypeCodes;

/** What is worth a wish for a whole way, each by the types of places that fulfil it. */
const wishes: readonly (readonly number[])[] = [
  [special.quietZone],
  [special.table, tableInCompartment],
  [special.bicycle],
  [special.wheelchair],
];

const ordinaryPlaces: readonly number[] = [inCompartment, openCarriage];

/** The types of places that fulfil one wish. The first of them gives it its name. */
export type PlaceWish = readonly [PlacesType, ...PlacesType[]];

/** What travellers can wish for in a class, as far as one of the trains has it. */
export function offeredWishes(
  { legs }: Connection,
  travelClass: number,
  types: readonly PlacesType[],
): readonly PlaceWish[] {
  const named = new Set(legs.flatMap(({ placeTypes }) => placeTypes));
  return wishes.flatMap((codes) => {
    const [first, ...others] = codes
      .filter((code) => named.has(code))
      .flatMap((code) =>
        types.filter((type) => type.code === code && type.classesList.includes(travelClass)),
      );
    return first ? [[first, ...others]] : [];
  });
}

/** Whether a class has places of a type. A berth is no place to wish for. */
export function hasPlaces(
  { placeKind, travelClass }: PriceChoice,
  placeType: number,
  types: readonly PlacesType[],
): boolean {
  const type = types.find(({ code }) => code === placeType);
  return placeKind === 1 && (type?.classesList.includes(travelClass) ?? true);
}

/** Without such a place in every train, the traveller couldn't travel at all. */
export function isNeededEverywhere(placeType: number): boolean {
  return placeType === special.wheelchair || placeType === special.bicycle;
}

export function hasPlaceIn({ placeTypes }: ConnectionLeg, wanted: readonly number[]): boolean {
  return wanted.some((code) => placeTypes.includes(code));
}

/** The types of places that were wished for, and nothing where any will do. */
export function wishedPlaces({ seatPreferences }: Travel): readonly number[] {
  const chosen = new Set(seatPreferences.flat().map(({ placeType }) => placeType));
  return wishes.flat().filter((code) => chosen.has(code));
}

/** Everybody gets a place of the wanted types on each train that has one, and any other on the rest. */
export function withPlaces(travel: Travel, wanted: readonly number[]): Travel {
  const isSeated = travel.priceLine?.placeKind === 1;
  const seatPreferences = travel.seatPreferences.map((seats, place) => {
    const offered = travel.connection?.legs[place]?.placeTypes ?? [];
    const usual = isSeated ? onlyOrdinaryPlace(offered) : 0;
    const placeType = wanted.find((code) => offered.includes(code)) ?? usual;
    return seats.map((seat) => ({ ...seat, placeType }));
  });
  return { ...travel, seatPreferences };
}

/** Where a train has no other seats than these, they needn't be asked for as "any". */
function onlyOrdinaryPlace(offered: readonly number[]): number {
  const [only = 0, ...others] = offered.filter((code) => !couchettes.some((couchette) => couchette === code));
  return others.length === 0 && ordinaryPlaces.includes(only) ? only : 0;
}
