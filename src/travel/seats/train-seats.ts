import type { ConnectionLeg } from '#records/connections/connection';
import { isReplacementBus } from '#records/connections/replacement-bus';
import type { PriceChoice } from '#records/price-line';
import { compartments, placeKindCodes, placeTypeCodes } from '#records/trains/place';
import { anySeat, type SeatPreference, type Travel } from '#travel/travel';
import { compartmentsOn, needsGender, placeKindOn } from './compartments';
import { arePicked, bikePlacesIn, countOwnSeats, ownSeats } from './party-seats';

const ordinaryPlaces: readonly number[] = [0, placeTypeCodes.inCompartment, placeTypeCodes.openCarriage];

/** Whether nothing is special about places of a type. */
export function isOrdinaryPlace(placeType: number): boolean {
  return ordinaryPlaces.includes(placeType);
}

/** What is taken on a train where nothing was chosen. */
export function usualSeat(leg: ConnectionLeg | undefined, choice: PriceChoice | undefined): SeatPreference {
  if (!leg || !choice || placeKindOn(leg, choice) !== placeKindCodes.seat) return anySeat;
  // Where a train has no other seats than these, they needn't be asked for as "any".
  const [only = 0, ...others] = leg.placeTypes.filter((code) => !compartments[code]);
  return others.length === 0 && isOrdinaryPlace(only) ? { ...anySeat, placeType: only } : anySeat;
}

/** How many of the places on a train have to be for a bicycle: in an exchange, as many come along as before. */
export function bikePlacesNeeded(travel: Travel): number {
  return travel.isExchange ? bikePlacesFor(travel) : 0;
}

/** How many places the bicycles need that come along by now. */
export function bikePlacesFor({ additionalTickets, passengers }: Travel): number {
  const bikes = additionalTickets.filter((ticket) => ticket === 'bike').length;
  return Math.min(bikes, countOwnSeats(passengers));
}

/** Whether a party has wished for places beside bicycles or a wheelchair that not all of it needs. */
export function sharesNeededPlaces(travel: Travel): boolean {
  const { bicycle, wheelchair, companion } = placeTypeCodes;
  return travel.seatPreferences.map(ownSeats).some((seats) => {
    if (arePicked(seats)) return false;
    const needed = { [bicycle]: bikePlacesFor(travel), [wheelchair]: 1, [companion]: 1 }[
      seats[0]?.placeType ?? 0
    ];
    return needed !== undefined && needed < seats.length;
  });
}

/** The same for travellers who may have to sit beside their bicycles. */
export function usualSeatOf(travel: Travel, leg: ConnectionLeg | undefined): SeatPreference {
  const needsBikePlace = bikePlacesNeeded(travel) > 0;
  return needsBikePlace
    ? { ...anySeat, placeType: placeTypeCodes.bicycle }
    : usualSeat(leg, travel.priceLine);
}

/** How the traveller has chosen the seats on a train: on its map, by a wish, or not at all. */
export function choiceOnTrain(travel: Travel, place: number): 'map' | 'wish' | undefined {
  const own = ownSeats(travel.seatPreferences[place]);
  const [wish = anySeat] = own;
  if (arePicked(own)) return 'map';
  const usual = usualSeat(travel.connection?.legs[place], travel.priceLine);
  const isSaid = wish.seatType !== 'default' || wish.location > 0 || wish.gender !== 'any';
  // A bicycle that comes along needs its place, however the seats are chosen.
  const given: readonly number[] = [0, usual.placeType, placeTypeCodes.bicycle];
  const hasWish = isSaid || !given.includes(wish.placeType);
  return hasWish || own.length < countOwnSeats(travel.passengers) ? 'wish' : undefined;
}

/** The first train on which somebody has no seat yet, or the party no compartment; nothing where all is chosen. */
export function trainWithoutPlace(travel: Travel): number | undefined {
  const { connection, priceLine, passengers, seatPreferences } = travel;
  if (!priceLine) return undefined;
  const place = connection?.legs.findIndex((leg, index) => {
    const own = ownSeats(seatPreferences[index]);
    if (arePicked(own)) {
      return own.length < countOwnSeats(passengers) || bikePlacesIn(own) < bikePlacesNeeded(travel);
    }
    const [wish = anySeat] = own;
    const isChoosable = !isReplacementBus(leg) && compartmentsOn(leg, placeKindOn(leg, priceLine)).length > 0;
    if (!isChoosable) return false;
    return wish.placeType === 0 || (needsGender(leg, wish.placeType, own.length) && wish.gender === 'any');
  });
  return place === undefined || place < 0 ? undefined : place;
}
