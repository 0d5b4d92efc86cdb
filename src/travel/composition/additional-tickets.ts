import type { ConnectionLeg } from '#records/connections/connection';
import { internationalOffer } from '#records/offers/offer';
import { amountLabelsInName } from '#records/offers/offer-labels';
import { textFor } from '#records/services/localized-names';
import { type PlacesType, placeTypeCodes } from '#records/trains/place';
import { hasFareForBothWays, type Journey, travelsOf } from '#travel/journey';
import type { AdditionalTicket, Travel } from '#travel/travel';
import { hasPlaceIn, hasPlaces, withPlaces } from './places';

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

/** The first bicycle gives everybody a place beside it, and the last one takes it along. */
export function withTickets(travel: Travel, additionalTickets: readonly AdditionalTicket[]): Travel {
  const changed = { ...travel, additionalTickets };
  const hasBikes = additionalTickets.includes('bike');
  if (hasBikes === travel.additionalTickets.includes('bike')) return changed;
  return withPlaces(changed, hasBikes ? [placeTypeCodes.bicycle] : []);
}

export function withOneMoreTicket(travel: Travel, kind: LuggageKind): Travel {
  return withTickets(travel, [...travel.additionalTickets, kind]);
}

export function withOneLessTicket(travel: Travel, kind: LuggageKind): Travel {
  const last = travel.additionalTickets.findLastIndex((ticket) => kindOf(ticket) === kind);
  return last < 0 ? travel : withTickets(travel, travel.additionalTickets.toSpliced(last, 1));
}

export function withoutBikes(travel: Travel): Travel {
  return withTickets(
    travel,
    travel.additionalTickets.filter((ticket) => ticket !== 'bike'),
  );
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

/** Takes a place beside a bicycle, and a bicycle for everybody who pays for one, unless some come along already. */
function withBikePlaces(travel: Travel): Travel {
  if (travel.additionalTickets.includes('bike')) return travel;
  // Who asks for such a place has a bicycle, whatever their discount.
  const bikes = Math.max(1, travel.passengers.length - freeDiscounts(travel));
  return withTickets(travel, [...travel.additionalTickets, ...Array<'bike'>(bikes).fill('bike')]);
}

const discountWithoutBike = 1770;

function freeDiscounts(travel: Travel): number {
  if (travel.kind === 'international') return 0;
  return travel.passengers.filter(
    ({ discount }) =>
      discount &&
      (discount.code === discountWithoutBike ||
        amountLabelsInName(textFor(discount.name, 'pl')).includes('100%')),
  ).length;
}

/** Everybody sits as wished, on the whole way. Only the wish for places beside bicycles brings some along. */
export function withWish(travel: Travel, placeTypes: readonly number[]): Travel {
  return placeTypes.includes(placeTypeCodes.bicycle)
    ? withBikePlaces(travel)
    : withPlaces(withoutBikes(travel), placeTypes);
}

/** Why no bicycle can come along, by the text that tells it, or the train that takes none. */
export function bikeObstacle(
  { connection, priceLine }: Travel,
  types: readonly PlacesType[],
): 'notWithCouchette' | 'notWithBed' | 'notInThisClass' | ConnectionLeg | undefined {
  if (priceLine?.placeKind === 2) return 'notWithCouchette';
  if (priceLine?.placeKind === 3) return 'notWithBed';
  if (priceLine && !hasPlaces(priceLine, placeTypeCodes.bicycle, types)) return 'notInThisClass';
  return connection?.legs.find((leg) => !hasPlaceIn(leg, [placeTypeCodes.bicycle]));
}

/** What may come along on one way of a journey. */
export function admittedLuggage(journey: Journey, { kind, priceLine }: Travel): readonly LuggageKind[] {
  if (hasFareForBothWays(journey)) return [];
  if (kind !== 'international') return luggageKinds;
  const { additionalTickets } = internationalOffer(priceLine?.offer ?? 0);
  return luggageKinds.filter((luggage) => luggage !== 'baggage' && additionalTickets.includes(luggage));
}

/** A journey with nothing more than its fares and its passengers may take along: one of each kind for everybody. */
export function withAdmittedLuggage(journey: Journey): Journey {
  const limit = (travel: Travel): Travel => {
    const admitted = admittedLuggage(journey, travel);
    const kept = luggageKinds.flatMap((kind) =>
      travel.additionalTickets
        .filter((ticket) => kindOf(ticket) === kind && admitted.includes(kind))
        .slice(0, travel.passengers.length),
    );
    return kept.length === travel.additionalTickets.length ? travel : withTickets(travel, kept);
  };
  const outbound = limit(journey.outbound);
  if (journey.kind === 'oneWay') return { ...journey, outbound };
  return { ...journey, outbound, returnTravel: limit(journey.returnTravel) };
}
