import { t } from '#core/texts/translations';
import { anyPlace, type PlacesType, placeKindCodes, placeTypeCodes } from '#records/trains/place';
import { admittedLuggage } from '#travel/composition/additional-tickets';
import { isWished } from '#travel/composition/bikes';
import { offeredWishes, type PlaceWish } from '#travel/composition/places';
import { bikePlacesNeeded } from '#travel/seats/train-seats';
import type { Composition } from './composition';

export interface SeatWishes {
  /** "Any seat" comes first. */
  readonly offered: readonly [PlaceWish, ...PlaceWish[]];
  /** The one that holds; nothing where somebody has chosen otherwise, as for one of the trains. */
  readonly chosen: PlaceWish | undefined;
}

/** What the travellers can wish for on the whole way, if anything. */
export function seatWishes(
  { basket, travel, connection }: Composition,
  types: readonly PlacesType[],
): SeatWishes | undefined {
  const { priceLine, isExchange } = travel;
  // Beside the bicycles of an exchange there is nothing to wish for, and no other one can join.
  if (priceLine?.placeKind !== placeKindCodes.seat || bikePlacesNeeded(travel) > 0) return undefined;
  const takesBikes = !isExchange && admittedLuggage(basket.journey, travel).includes('bike');
  const special = offeredWishes(connection, priceLine.travelClass, types).filter(
    ([{ code }]) => takesBikes || code !== placeTypeCodes.bicycle,
  );
  if (special.length === 0) return undefined;
  const offered: SeatWishes['offered'] = [[anyPlace(t('anyPlace'))], ...special];
  return { offered, chosen: offered.find((wish) => isWished(travel, codesOf(wish))) };
}

export function codesOf(wish: PlaceWish): readonly number[] {
  return wish.map(({ code }) => code);
}
