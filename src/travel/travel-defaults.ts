import type { Offer } from '#records/offers/offer';
import { offerCodes } from '#records/offers/offer-codes';
import { fullFare, type InternationalSaleDiscount, type SaleDiscount } from '#records/offers/sale-discount';
import { countryOfRailway } from '#records/stations/railway-countries';
import { isForeignStation } from '#records/stations/station';
import { railwayOf } from '#records/stations/station-code';
import type { Passenger } from './party/passenger';
import type { Tariff } from './tariff';
import type { Travel, TravelRoute } from './travel';

/** What a travel begins with, and when its stations make it one of another kind. */
export interface TravelDefaults {
  readonly offer: Offer | undefined;
  /** Only adults get one at home: which discount a child has must be chosen. */
  readonly discount: SaleDiscount | undefined;
  /** Those of the country that the journey touches. */
  readonly internationalDiscounts: Readonly<Record<Passenger['age'], InternationalSaleDiscount | undefined>>;
}

export function travelDefaults(
  { offers, discounts, internationalDiscounts }: Tariff,
  route: TravelRoute,
): TravelDefaults {
  const railway = railwayAbroad(route);
  const ofCountry = internationalDiscounts.filter(({ evaPrefix }) => evaPrefix === railway);
  return {
    offer: offers.find(({ code }) => code === offerCodes.regular),
    discount: discounts.find(({ code }) => code === fullFare),
    internationalDiscounts: {
      adult: discountForAge(ofCountry, 'adult'),
      child: discountForAge(ofCountry, 'child'),
    },
  };
}

/** The railway number of the country that the journey leads to or comes from. */
export function railwayAbroad({ fromStation, toStation }: TravelRoute): number | undefined {
  const foreign = [fromStation, toStation].find((station) => station && isForeignStation(station));
  return foreign && railwayOf(foreign.code);
}

/** Only the German railway wants to know who looks after a child, and on which ticket. */
export function asksForCarer(route: TravelRoute): boolean {
  const railway = railwayAbroad(route);
  return railway !== undefined && countryOfRailway(railway) === 'de';
}

/**
 * The discount of an age abroad, whatever the offer: that is known only when a price has been chosen. Until then the
 * widest rules for children count.
 */
function discountForAge(
  discounts: readonly InternationalSaleDiscount[],
  wanted: Passenger['age'],
): InternationalSaleDiscount | undefined {
  const suitable = discounts
    .filter(({ age }) => age === wanted || age === 'any')
    .toSorted((one, other) => one.popularity - other.popularity);
  const [first] = suitable;
  if (!first || suitable.length === 1) return first;
  return {
    ...first,
    offer: -1,
    childAgeSharedSeat: Math.max(...suitable.map(({ childAgeSharedSeat }) => childAgeSharedSeat)),
    childAgeCarerFrom: Math.min(...suitable.map(({ childAgeCarerFrom }) => childAgeCarerFrom)),
    childAgeCarerTo: Math.max(...suitable.map(({ childAgeCarerTo }) => childAgeCarerTo)),
  };
}

/** Fills what wasn't known yet when the travel began. */
export function withDefaults(travel: Travel, defaults: TravelDefaults): Travel {
  switch (travel.kind) {
    case 'domestic':
      return {
        ...travel,
        offer: travel.offer ?? defaults.offer,
        passengers: withDiscounts(travel.passengers, { adult: defaults.discount }),
      };
    case 'international':
      return { ...travel, passengers: withDiscounts(travel.passengers, defaults.internationalDiscounts) };
    case 'season':
    case 'reservationOnly':
      return travel;
  }
}

function withDiscounts<Discount, APassenger extends Passenger<Discount>>(
  passengers: readonly APassenger[],
  discounts: Partial<Record<Passenger['age'], Discount | undefined>>,
): readonly APassenger[] {
  return passengers.map((passenger) => ({
    ...passenger,
    discount: passenger.discount ?? discounts[passenger.age],
  }));
}
