import { internationalOffer } from '#records/offers/offer';
import type { PriceChoice } from '#records/price-line';
import { type PlacesType, placeTypeCodes } from '#records/trains/place';
import { hasFareForBothWays, type Journey, travelsOf } from '#travel/journey';
import { arePicked, bikePlacesIn, ownSeats, sameForAll, seatsOfParty } from '#travel/seats/party-seats';
import { usualSeat } from '#travel/seats/train-seats';
import type { AdditionalTicket, Travel } from '#travel/travel';
import { hasPlaces, withPlaces } from './places';

/** What can be counted on the screen. A guide dog is a dog. */
export const luggageKinds = ['bike', 'dog', 'baggage'] as const;
export type LuggageKind = (typeof luggageKinds)[number];

function kindOf(ticket: AdditionalTicket): LuggageKind {
  return ticket === 'guideDog' ? 'dog' : ticket;
}

export function countTickets(
  { additionalTickets }: Pick<Travel, 'additionalTickets'>,
  kind: LuggageKind,
): number {
  return additionalTickets.filter((ticket) => kindOf(ticket) === kind).length;
}

/** What comes along on a journey: a dog that travels there and back is one dog. */
export function journeyLuggage(journey: Journey): readonly AdditionalTicket[] {
  return luggageKinds.flatMap((kind) => {
    const count = Math.max(...travelsOf(journey).map((travel) => countTickets(travel, kind)));
    return Array<AdditionalTicket>(count).fill(kind);
  });
}

/** The first bicycle gives everybody a place beside it, and the last one takes it along. In an exchange all stays as it was. */
export function withTickets(travel: Travel, additionalTickets: readonly AdditionalTicket[]): Travel {
  if (travel.isExchange) return travel;
  const changed = { ...travel, additionalTickets, formerTickets: [] };
  const hasBikes = additionalTickets.includes('bike');
  if (hasBikes === travel.additionalTickets.includes('bike')) return changed;
  return hasBikes ? withPlaces(changed, [placeTypeCodes.bicycle]) : withoutBikePlaces(changed);
}

function withoutBikePlaces(travel: Travel): Travel {
  const { connection, priceLine, passengers } = travel;
  const seatPreferences = travel.seatPreferences.map((seats, place) => {
    const left = ownSeats(seats).filter(({ placeType }) => placeType !== placeTypeCodes.bicycle);
    if (left.length > 0) return seatsOfParty(left, passengers);
    return sameForAll(usualSeat(connection?.legs[place], priceLine), passengers);
  });
  return { ...travel, seatPreferences };
}

export function withOneMoreTicket(travel: Travel, kind: LuggageKind): Travel {
  return withTickets(travel, [...travel.additionalTickets, kind]);
}

export function withOneLessTicket(travel: Travel, kind: LuggageKind): Travel {
  const last = travel.additionalTickets.findLastIndex((ticket) => kindOf(ticket) === kind);
  return last < 0 ? travel : withTickets(travel, travel.additionalTickets.toSpliced(last, 1));
}

/** The dogs in the order in which they were added. */
export function dogsOf({ additionalTickets }: Travel): readonly AdditionalTicket[] {
  return additionalTickets.filter((ticket) => kindOf(ticket) === 'dog');
}

export function withGuideDog(travel: Travel, dog: number, isGuideDog: boolean): Travel {
  const others = travel.additionalTickets.filter((ticket) => kindOf(ticket) !== 'dog');
  const dogs = dogsOf(travel).with(dog, isGuideDog ? 'guideDog' : 'dog');
  return withTickets(travel, [...dogs, ...others]);
}

/** What may come along on one way of a journey. */
export function admittedLuggage(journey: Journey, { kind, priceLine }: Travel): readonly LuggageKind[] {
  if (kind === 'reservationOnly' || hasFareForBothWays(journey)) return [];
  if (kind !== 'international') return luggageKinds;
  const { additionalTickets } = internationalOffer(priceLine?.offer ?? 0);
  return luggageKinds.filter((luggage) => luggage !== 'baggage' && additionalTickets.includes(luggage));
}

/** What comes along in an exchange, but may not by a fare or in its class. Luggage may by all of them. */
export function refusedLuggage(
  travel: Travel,
  priceLine: PriceChoice,
  types: readonly PlacesType[],
): 'bike' | 'dog' | undefined {
  if (!travel.isExchange) return undefined;
  const admitted = admittedLuggage({ kind: 'oneWay', outbound: travel }, { ...travel, priceLine });
  const hasBikePlaces = hasPlaces(priceLine, placeTypeCodes.bicycle, types);
  return (['bike', 'dog'] as const).find((kind) => {
    const isAdmitted = admitted.includes(kind) && (kind !== 'bike' || hasBikePlaces);
    return countTickets(travel, kind) > 0 && !isAdmitted;
  });
}

/**
 * A journey with nothing more than its fares and its passengers may take along: one of each kind for everybody. What comes along
 * in an exchange stays, and the fares have to admit it.
 */
export function withAdmittedLuggage(journey: Journey): Journey {
  const limit = (travel: Travel): Travel => {
    if (travel.isExchange) return travel;
    const admitted = admittedLuggage(journey, travel);
    const kept = luggageKinds.flatMap((kind) =>
      travel.additionalTickets
        .filter((ticket) => kindOf(ticket) === kind && admitted.includes(kind))
        .slice(0, kind === 'bike' ? mostBikes(travel) : travel.passengers.length),
    );
    return kept.length === travel.additionalTickets.length ? travel : withTickets(travel, kept);
  };
  const outbound = limit(journey.outbound);
  if (journey.kind === 'oneWay') return { ...journey, outbound };
  return { ...journey, outbound, returnTravel: limit(journey.returnTravel) };
}

/** One for everybody, or one for each place that was picked for it. */
function mostBikes({ passengers, seatPreferences }: Travel): number {
  const picked = seatPreferences.map(ownSeats).filter(arePicked);
  return Math.min(passengers.length, ...picked.map(bikePlacesIn));
}
