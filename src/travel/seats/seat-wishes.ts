import type { ConnectionLeg } from '#records/connections/connection';
import { internationalOffer } from '#records/offers/offer';
import {
  compartments,
  type PlaceLocation,
  type PlacesType,
  placeKindCodes,
  placeTypeCodes,
} from '#records/trains/place';
import { anySeat, type SeatPreference, type Travel } from '#travel/travel';
import { compartmentsOn, gendersOn, needsGender, placeKindOn } from './compartments';
import { arePicked, berthRange, canChooseLocation, countOwnSeats, ownSeats } from './party-seats';
import { bikePlacesNeeded, isOrdinaryPlace, usualSeatOf } from './train-seats';

/** What has been said so far. What is no longer asked stays in it, for it may be asked again. */
export interface WishDraft {
  readonly wish: SeatPreference;
  /** How many seats or berths are taken. */
  readonly places: number;
}

/** The operator's tables, which tell what can be asked for. */
interface PlaceTables {
  readonly types: readonly PlacesType[];
  readonly locations: readonly PlaceLocation[];
}

/** Begins with what was wished before. Seats from the map of the train are no wish. */
export function draftWish({ passengers, seatPreferences }: Travel, train: number): WishDraft {
  const own = ownSeats(seatPreferences[train]);
  const [wish] = own;
  if (!wish || arePicked(own)) return { wish: anySeat, places: countOwnSeats(passengers) };
  return { wish, places: own.length };
}

/** The form of a wish for one train: what it asks after what has been said, and what of that counts. */
export function wishForm(travel: Travel, leg: ConnectionLeg, draft: WishDraft, tables: PlaceTables) {
  const { wish: said, places } = draft;
  const { priceLine, passengers } = travel;
  const placeKind = placeKindOn(leg, priceLine);
  const isBerth = placeKind !== placeKindCodes.seat;
  const placeTypes = isBerth
    ? tables.types.filter(({ code }) => compartmentsFor(leg, placeKind, places).includes(code))
    : offeredSeats(travel, leg, tables.types);
  const [only, ...others] = placeTypes;
  const chosen = placeTypes.find(({ code }) => code === said.placeType);
  // Nobody needs to choose the only compartment.
  const placeType = (chosen ?? (isBerth && others.length === 0 ? only : undefined))?.code;
  const code = placeType ?? usualSeatOf(travel, leg).placeType;
  const genders = needsGender(leg, code, places) ? gendersOn(leg) : [];
  const locations = locationsOf(leg, placeKind, code, places, tables);

  const { seatType, carriage, seat } = said;
  const canNamePlace = countOwnSeats(passengers) === 1;
  const isPlaced = seatType === 'nextTo' || (seatType === 'selected' && canNamePlace);
  const hasLocation = !isPlaced && locations.some((location) => location.code === said.location);
  const wish: SeatPreference = {
    ...anySeat,
    placeType: code,
    gender: genders.includes(said.gender) ? said.gender : 'any',
    location: hasLocation ? said.location : 0,
    ...(isPlaced && { seatType, carriage, seat }),
  };
  return {
    placeKind,
    isBerth,
    placeTypes,
    genders,
    locations,
    canNamePlace,
    /** What the draft wishes for, as far as it is asked. */
    wish,
    missing: missingIn(wish, isBerth, genders.length > 0),
  };
}

export type WishForm = ReturnType<typeof wishForm>;

/** What the traveller still has to say, in the order of the form. */
function missingIn(
  { placeType, gender, seatType, carriage, seat }: SeatPreference,
  isBerth: boolean,
  needsGender: boolean,
): 'compartment' | 'gender' | 'carriage' | 'seat' | undefined {
  if (isBerth && placeType === 0) return 'compartment';
  if (needsGender && gender === 'any') return 'gender';
  if (seatType === 'default') return undefined;
  if (carriage === 0) return 'carriage';
  return seat === 0 ? 'seat' : undefined;
}

/** The compartments of a train that so many fit in. */
function compartmentsFor(leg: ConnectionLeg, placeKind: number, places: number): readonly number[] {
  return compartmentsOn(leg, placeKind).filter((code) => (compartments[code]?.berths ?? 0) >= places);
}

/** The seats of the chosen class. Where it has only one usual kind, or a bicycle needs its own, there is nothing to choose. */
function offeredSeats(
  travel: Travel,
  leg: ConnectionLeg,
  types: readonly PlacesType[],
): readonly PlacesType[] {
  if (bikePlacesNeeded(travel) > 0) return [];
  const offered = types.filter(
    ({ code, placesKindsIdsList, classesList }) =>
      leg.placeTypes.includes(code) &&
      placesKindsIdsList.includes(placeKindCodes.seat) &&
      classesList.includes(travel.priceLine?.travelClass ?? 0) &&
      isAskedHere(travel, code),
  );
  const [only, ...others] = offered;
  return only && others.length === 0 && isOrdinaryPlace(only.code) ? [] : offered;
}

/** Bicycles and wheelchairs need their places in all trains, so these are chosen for the whole way. Not every ticket takes bicycles. */
function isAskedHere(travel: Travel, placeType: number): boolean {
  const { kind, connection, priceLine, isExchange } = travel;
  const { bicycle, wheelchair } = placeTypeCodes;
  if (placeType !== bicycle && placeType !== wheelchair) return true;
  if (placeType === bicycle && (isExchange || kind === 'reservationOnly')) return false;
  if (connection && connection.legs.length > 1) return false;
  const { additionalTickets } = internationalOffer(priceLine?.offer ?? 0);
  return placeType === wheelchair || kind !== 'international' || additionalTickets.includes('bike');
}

const middle = 3;

/** Where a place can lie. A type names its own locations, or has those of its kind. */
function locationsOf(
  leg: ConnectionLeg,
  placeKind: number,
  placeType: number,
  places: number,
  { types, locations }: PlaceTables,
): readonly PlaceLocation[] {
  const isOpen = placeKind !== placeKindCodes.seat && placeType === 0;
  if (isOpen || !canChooseLocation(placeType, places)) return [];
  const named = types.find(({ code }) => code === placeType)?.locations ?? [];
  const hasNoMiddle = placeType === placeTypeCodes.wheelchair || leg.category.toUpperCase() === 'VXA';
  return locations.filter(({ code, placeKindCode }) => {
    if (placeKindCode !== placeKind || code === 0) return false;
    return named.length > 0 ? named.includes(code) : !(hasNoMiddle && code === middle);
  });
}

/** How many berths a family at home can choose from; nothing where each traveller takes one. */
export function berthChoice(
  travel: Travel,
  leg: ConnectionLeg,
): readonly [least: number, most: number] | undefined {
  const isBerth = placeKindOn(leg, travel.priceLine) !== placeKindCodes.seat;
  const [least, most] = berthRange(travel.passengers);
  return isBerth && travel.kind !== 'international' && least < most ? [least, most] : undefined;
}

/** What helps a party for which no compartment is large enough. */
export function wayToFit(
  travel: Travel,
  leg: ConnectionLeg,
  places: number,
): 'fewerBerths' | 'couchettes' | 'smallerGroups' {
  const placeKind = placeKindOn(leg, travel.priceLine);
  const [least = places] = berthChoice(travel, leg) ?? [];
  if (compartmentsFor(leg, placeKind, least).length > 0) return 'fewerBerths';
  const { couchette, bed } = placeKindCodes;
  const hasCouchettes = leg.placeKinds.includes(couchette) && compartmentsFor(leg, couchette, places).length;
  return placeKind === bed && hasCouchettes ? 'couchettes' : 'smallerGroups';
}
