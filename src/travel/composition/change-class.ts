import type { ConnectionLeg } from '#records/connections/connection';
import { isForBothWays } from '#records/offers/offer-codes';
import type { PriceChoice } from '#records/price-line';
import { compartments, type PlacesType, placeKindCodes, placeTypeCodes } from '#records/trains/place';
import { type Basket, changeTravel, type Way } from '#travel/basket';
import { withWholeFare } from '#travel/journey';
import { placeKindOn } from '#travel/seats/compartments';
import { ownSeats } from '#travel/seats/party-seats';
import type { SeatPreference, Travel } from '#travel/travel';
import { withAdmittedLuggage } from './additional-tickets';
import { withoutBikes } from './bikes';
import { hasPlaceIn, hasPlaces, withPlaces } from './places';

/** Takes another class or fare, or none, and gives up what that doesn't admit, if need be on the other way too. */
export function withPriceChoice(
  basket: Basket,
  way: Way,
  priceLine: PriceChoice | undefined,
  types: readonly PlacesType[],
): Basket {
  const take = (travel: Travel): Travel => {
    if (!priceLine) return { ...travel, priceLine };
    const isKept = isSameClass(priceLine, travel.lastPriceLine);
    // Whoever gives up a fare for both ways has the one before it again.
    if (isKept && isForBothWays(priceLine)) return { ...travel, priceLine };
    const priced = { ...travel, priceLine, lastPriceLine: priceLine };
    if (isKept) return priced;
    const hasBikePlaces = hasPlaces(priceLine, placeTypeCodes.bicycle, types);
    return withSeatsInClass(hasBikePlaces ? priced : withoutBikes(priced), priceLine, types);
  };
  const changed = changeTravel(basket, way, take);
  const { journey } = isForBothWays(priceLine) ? changeTravel(changed, 'there', take) : changed;
  return { ...changed, journey: withAdmittedLuggage(withWholeFare(journey)) };
}

export function isSameClass(one: PriceChoice, other: PriceChoice | undefined): boolean {
  return one.placeKind === other?.placeKind && one.travelClass === other.travelClass;
}

/** A certain seat is of one class, and a wish stays where the new class can fulfil it. */
function withSeatsInClass(travel: Travel, choice: PriceChoice, types: readonly PlacesType[]): Travel {
  const anew = withPlaces(travel, neededPlaces(travel, choice, types)).seatPreferences;
  const seatPreferences = travel.seatPreferences.map((seats, train) => {
    const leg = travel.connection?.legs[train];
    const isKept = ownSeats(seats).every((seat) => leg && isWishFor(seat, leg, choice, types));
    return isKept ? seats : (anew[train] ?? seats);
  });
  return { ...travel, seatPreferences };
}

/** A bicycle needs its place in any class. Who has looked for trains with a wheelchair space needs one where there is one. */
function neededPlaces(
  { additionalTickets, filter, connection }: Travel,
  choice: PriceChoice,
  types: readonly PlacesType[],
): readonly number[] {
  const { bicycle, wheelchair } = placeTypeCodes;
  if (additionalTickets.includes('bike')) return [bicycle];
  const isEverywhere = connection?.legs.every((leg) => hasPlaceIn(leg, [wheelchair]));
  return filter.wheelchair && isEverywhere && hasPlaces(choice, wheelchair, types) ? [wheelchair] : [];
}

function isWishFor(
  { seatType, placeType, location }: SeatPreference,
  leg: ConnectionLeg,
  choice: PriceChoice,
  types: readonly PlacesType[],
): boolean {
  const placeKind = placeKindOn(leg, choice);
  if (seatType !== 'default') return false;
  if (placeType === 0) return location > 0 && placeKind === placeKindCodes.seat;
  if (placeKind !== placeKindCodes.seat) return compartments[placeType]?.kind === placeKind;
  return !compartments[placeType] && hasPlaces({ ...choice, placeKind }, placeType, types);
}
