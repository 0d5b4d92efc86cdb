import { useQuery } from '../../core/queries';
import type { Offer } from '../../records/offers/offer';
import {
  fullFare,
  type InternationalSaleDiscount,
  type SaleDiscount,
} from '../../records/offers/sale-discount';
import { isForeignStation } from '../../records/stations/station';
import { railwayOf } from '../../records/stations/station-code';
import { find } from '../../store/table';
import { offers } from '../../store/tables/offer-tables';
import { internationalSaleDiscounts, saleDiscounts } from '../../store/tables/reference-tables';
import type { Passenger } from './passenger';
import type { Travel, TravelRoute } from './travel';

/** What a travel begins with, and when its stations make it one of another kind. */
export interface TravelDefaults {
  readonly offer: Offer | undefined;
  /** Only adults get one at home: which discount a child has must be chosen. */
  readonly discount: SaleDiscount | undefined;
  /** Those of the country that the journey touches. */
  readonly internationalDiscounts: Readonly<Record<Passenger['age'], InternationalSaleDiscount | undefined>>;
}

const regularOffer = 1;

/** Gives the defaults for a route, as far as the device knows them: on a newcomer's they are still on their way. */
export function useTravelDefaults(): (route: TravelRoute) => TravelDefaults {
  const offer = useQuery({
    queryKey: [offers.name, regularOffer],
    queryFn: () => find(offers, { code: regularOffer }),
  });
  const discount = useQuery({
    queryKey: [saleDiscounts.name, fullFare],
    queryFn: () => find(saleDiscounts, { code: fullFare }),
  });
  const abroad = useQuery({
    queryKey: [internationalSaleDiscounts.name],
    queryFn: () => find(internationalSaleDiscounts),
  });
  return ({ fromStation, toStation }) => {
    const foreign = [fromStation, toStation].find((station) => station && isForeignStation(station));
    const ofCountry = abroad.data?.filter(
      ({ evaPrefix }) => foreign && evaPrefix === railwayOf(foreign.code),
    );
    return {
      offer: offer.data?.[0],
      discount: discount.data?.[0],
      internationalDiscounts: {
        adult: ofCountry?.find(({ age }) => age === 'adult'),
        child: ofCountry?.find(({ age }) => age === 'child'),
      },
    };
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
    case 'stationPair':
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
