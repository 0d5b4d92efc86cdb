import type { Connection, ConnectionLeg } from '#records/connections/connection';
import type { PriceChoice } from '#records/price-line';
import { type PlacesType, placeKindCodes, placeTypeCodes } from '#records/trains/place';
import { sameForAll } from '#travel/seats/party-seats';
import { usualSeat } from '#travel/seats/train-seats';
import { anySeat, type Travel } from '#travel/travel';

const { tableInCompartment, ...special } = placeTypeCodes;

/** What is worth a wish for a whole way, each by the types of places that fulfil it. */
const wishes: readonly (readonly number[])[] = [
  [special.quietZone],
  [special.table, tableInCompartment],
  [special.bicycle],
  [special.wheelchair],
];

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
  return placeKind === placeKindCodes.seat && (type?.classesList.includes(travelClass) ?? true);
}

/** Without such a place in every train, the traveller couldn't travel at all. */
export function isNeededEverywhere(placeType: number): boolean {
  return placeType === special.wheelchair || placeType === special.bicycle;
}

export function hasPlaceIn({ placeTypes }: ConnectionLeg, wanted: readonly number[]): boolean {
  return wanted.some((code) => placeTypes.includes(code));
}

/** Everybody gets a place of the wanted types on each train that has one, and any other on the rest. */
export function withPlaces(travel: Travel, wanted: readonly number[]): Travel {
  const { connection, priceLine, passengers } = travel;
  const seatPreferences = travel.seatPreferences.map((_, place) => {
    const leg = connection?.legs[place];
    const placeType = wanted.find((code) => leg?.placeTypes.includes(code));
    return sameForAll(placeType ? { ...anySeat, placeType } : usualSeat(leg, priceLine), passengers);
  });
  return { ...travel, seatPreferences };
}
