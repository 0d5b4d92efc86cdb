import { isSameValue } from '#core/same-value';
import type { ConnectionLeg } from '#records/connections/connection';
import { amountLabels } from '#records/offers/amount-labels';
import { polishText } from '#records/services/localized-names';
import { type PlacesType, placeKindCodes, placeTypeCodes } from '#records/trains/place';
import type { Journey } from '#travel/journey';
import { arePicked, bikePlacesIn, seatsOfParty } from '#travel/seats/party-seats';
import type { AdditionalTicket, SeatPreference, Travel } from '#travel/travel';
import { admittedLuggage, countTickets, withTickets } from './additional-tickets';
import { hasPlaceIn, hasPlaces, withPlaces } from './places';

export function withoutBikes(travel: Travel): Travel {
  return withTickets(
    travel,
    travel.additionalTickets.filter((ticket) => ticket !== 'bike'),
  );
}

/** What came along before comes along again, as far as it may and can. */
export function withTicketsAgain(
  travel: Travel,
  tickets: readonly AdditionalTicket[],
  types: readonly PlacesType[],
): Travel {
  const admitted = tickets.filter((ticket) => ticket !== 'bike' || !bikeObstacle(travel, types));
  if (admitted.length === 0) return travel;
  return withTickets(travel, [...travel.additionalTickets, ...admitted]);
}

/** The tickets with so many bicycles. */
function withBikes({ additionalTickets }: Travel, bikes: number): readonly AdditionalTicket[] {
  return [...additionalTickets.filter((ticket) => ticket !== 'bike'), ...Array<'bike'>(bikes).fill('bike')];
}

/** A bicycle for everybody who pays for one, unless some come along already. */
function bikesWithPlaces(travel: Travel): readonly AdditionalTicket[] {
  if (travel.additionalTickets.includes('bike')) return travel.additionalTickets;
  // Who asks for such a place has a bicycle, whatever their discount.
  return withBikes(travel, Math.max(1, payingForBikes(travel)));
}

/** How many of the travellers may take a place for a bicycle on the map of their train. */
export function bikesOnMap(journey: Journey, travel: Travel): number {
  if (travel.isExchange) return countTickets(travel, 'bike');
  return admittedLuggage(journey, travel).includes('bike') ? payingForBikes(travel) : 0;
}

/**
 * Takes the seats that were chosen for one train. Where it is the only one, the bicycles follow them. A train that was lost
 * meanwhile, as by a login that has ended, needs none.
 */
export function withSeatsOn(travel: Travel, train: number, seats: readonly SeatPreference[]): Travel {
  if (!travel.seatPreferences[train]) return travel;
  const seatPreferences = travel.seatPreferences.with(train, seatsOfParty(seats, travel.passengers));
  const seated = { ...travel, seatPreferences };
  if (seatPreferences.length > 1 || travel.isExchange) return seated;
  const bikePlaces = bikePlacesIn(seats);
  if (arePicked(seats)) return { ...seated, additionalTickets: withBikes(travel, bikePlaces) };
  return { ...seated, additionalTickets: bikePlaces > 0 ? bikesWithPlaces(travel) : withBikes(travel, 0) };
}

const discountWithoutBike = 1770;

function payingForBikes(travel: Travel): number {
  if (travel.kind === 'international') return travel.passengers.length;
  return travel.passengers.filter(
    ({ discount }) =>
      !discount ||
      (discount.code !== discountWithoutBike &&
        !amountLabels(polishText(discount.description)).includes('100%')),
  ).length;
}

/** Everybody sits as wished, on the whole way. Only the wish for places beside bicycles brings some along. */
export function withWish(travel: Travel, placeTypes: readonly number[]): Travel {
  return placeTypes.includes(placeTypeCodes.bicycle)
    ? withPlaces({ ...travel, additionalTickets: bikesWithPlaces(travel) }, placeTypes)
    : withPlaces(withoutBikes(travel), placeTypes);
}

/** Whether a wish for the whole way holds. Somebody may have chosen otherwise for one of the trains. */
export function isWished(travel: Travel, placeTypes: readonly number[]): boolean {
  return isSameValue(withWish(travel, placeTypes).seatPreferences, travel.seatPreferences);
}

/** Why no bicycle can be added, by the text that tells it, or the train that takes none. */
export function bikeObstacle(
  { connection, priceLine, seatPreferences }: Travel,
  types: readonly PlacesType[],
): 'bikesFollowSeats' | 'notWithCouchette' | 'notWithBed' | 'notInThisClass' | ConnectionLeg | undefined {
  if (priceLine?.placeKind === placeKindCodes.couchette) return 'notWithCouchette';
  if (priceLine?.placeKind === placeKindCodes.bed) return 'notWithBed';
  if (priceLine && !hasPlaces(priceLine, placeTypeCodes.bicycle, types)) return 'notInThisClass';
  const without = connection?.legs.find((leg) => !hasPlaceIn(leg, [placeTypeCodes.bicycle]));
  // Only where the map has places for bicycles can one be chosen on it.
  return without ?? (seatPreferences.some(arePicked) ? 'bikesFollowSeats' : undefined);
}
