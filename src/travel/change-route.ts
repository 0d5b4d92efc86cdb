import { internationalOffer } from '#records/offers/offer';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import { isForeignStation } from '#records/stations/station';
import { withConnection } from './change-travel';
import { childAnswers, newInternationalPassenger, newPassenger, type Passenger } from './party/passenger';
import { domesticFilter, internationalFilter } from './search/facility-filter';
import type { DomesticTravel, InternationalTravel, Travel, TravelRoute } from './travel';
import type { TravelDefaults } from './travel-defaults';
import { admitsParty } from './validation/offer-rules';

/** Goes another way. A station abroad makes a journey international, and without one it is domestic again. */
export function withRoute(travel: Travel, route: TravelRoute, defaults: TravelDefaults): Travel {
  return withConnection({ ...inKindOf(route, travel, defaults), route }, undefined);
}

/** Leads the other way, through the same places. */
export function reversed(route: TravelRoute): TravelRoute {
  return {
    ...route,
    fromStation: route.toStation,
    toStation: route.fromStation,
    viaStations: route.viaStations.toReversed(),
  };
}

/** Begins or ends somewhere else. Without either end there is nothing left to go through. */
export function withEnds(
  route: TravelRoute,
  ends: Partial<Pick<TravelRoute, 'fromStation' | 'toStation'>>,
): TravelRoute {
  const changed = { ...route, ...ends };
  return changed.fromStation || changed.toStation ? changed : { ...changed, viaStations: [] };
}

function inKindOf({ fromStation, toStation }: TravelRoute, travel: Travel, defaults: TravelDefaults): Travel {
  const goesAbroad = [fromStation, toStation].some((station) => station && isForeignStation(station));
  switch (travel.kind) {
    case 'domestic':
      return goesAbroad ? toInternational(travel, defaults) : travel;
    case 'international':
      return goesAbroad ? toOtherCountry(travel, defaults) : toDomestic(travel, defaults);
    case 'season':
    case 'reservationOnly':
      return travel;
  }
}

function toInternational(
  travel: DomesticTravel,
  { internationalDiscounts }: TravelDefaults,
): InternationalTravel {
  return {
    ...travel,
    kind: 'international',
    // The price that is chosen later names the real one.
    offer: internationalOffer(offerCodesAbroad.unknown),
    offerAtHome: travel.offer,
    filter: { ...travel.filter, categories: internationalFilter.categories },
    passengers: travel.passengers.map((passenger) => ({
      ...newInternationalPassenger(passenger.age, internationalDiscounts[passenger.age]),
      ...passenger.abroad,
      ...personOf(passenger),
      atHome: { discount: passenger.discount, railwayCompany: passenger.railwayCompany },
    })),
  };
}

/** Each country has its own rules for children. */
function toOtherCountry(
  travel: InternationalTravel,
  { internationalDiscounts }: TravelDefaults,
): InternationalTravel {
  const passengers = travel.passengers.map((passenger) => ({
    ...passenger,
    discount: internationalDiscounts[passenger.age] ?? passenger.discount,
  }));
  return { ...travel, passengers };
}

function toDomestic(travel: InternationalTravel, { offer, discount }: TravelDefaults): DomesticTravel {
  const { offerAtHome, ...journey } = travel;
  const atHome: DomesticTravel = {
    ...journey,
    kind: 'domestic',
    offer: offerAtHome ?? offer,
    filter: { ...travel.filter, categories: domesticFilter.categories },
    passengers: travel.passengers.map((passenger) => {
      const usual = passenger.age === 'adult' ? discount : undefined;
      return {
        ...newPassenger(passenger.age, passenger.atHome?.discount ?? usual),
        ...personOf(passenger),
        railwayCompany: passenger.atHome?.railwayCompany,
        abroad: childAnswers(passenger),
      };
    }),
  };
  // Somebody may have joined or left since.
  return admitsParty(atHome) ? atHome : { ...atHome, offer };
}

function personOf({ firstName, lastName, birthDate }: Passenger<unknown>) {
  return { firstName, lastName, birthDate };
}
