import { useQuery } from '#core/queries';
import { fetchTables } from '#store/fetch-tables';
import { offers } from '#store/tables/offer-tables';
import { internationalSaleDiscounts, saleDiscounts } from '#store/tables/reference-tables';
import { hasAllStations, type Journey, travelsOf } from '#travel/journey';
import type { Tariff } from '#travel/tariff';
import type { Travel } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';

/** Whether the device knows no terms for a travel. That a child's discount isn't chosen yet is for the traveller to mend. */
function lacksTerms({ kind, route }: Travel, tariff: Tariff): boolean {
  const { offer, discount, internationalDiscounts } = travelDefaults(tariff, route);
  return kind === 'international' ? !internationalDiscounts.adult : !offer || !discount;
}

const termsKey = 'terms';

/**
 * Without an offer and a discount no price can be asked for. A newcomer who is quicker than the operator's data waits for
 * them here; what keeps them from coming is told as the problem, and they are asked for again.
 */
export function useMissingTerms(journey: Journey, tariff: Tariff) {
  const isMissing = travelsOf(journey).some((travel) => lacksTerms(travel, tariff));
  const { isSuccess, failureReason } = useQuery({
    queryKey: [termsKey],
    queryFn: () => fetchTables([offers, saleDiscounts, internationalSaleDiscounts]),
    enabled: isMissing && hasAllStations(journey),
    retry: true,
    retryDelay: 5_000,
  });
  const isWaiting = isMissing && !isSuccess;
  return { isWaiting, problem: isWaiting ? failureReason : null };
}
