import { useQuery } from '#core/queries';
import { offers } from '#store/tables/offer-tables';
import { internationalSaleDiscounts, saleDiscounts } from '#store/tables/reference-tables';
import { hasAllStations, type Journey, travelsOf } from '#travel/journey';

const needed = [offers, saleDiscounts, internationalSaleDiscounts].map(({ name }) => name);

async function fetchTerms(): Promise<boolean> {
  const { referenceTasks } = await import('#store/reference-update');
  for (const { name, update } of referenceTasks) if (needed.includes(name)) await update();
  return true;
}

/**
 * Without an offer and a discount no price can be asked for. A newcomer who is quicker than the operator's data waits for
 * them here; what keeps them from coming is told as the problem, and they are asked for again.
 */
export function useMissingTerms(journey: Journey) {
  const isMissing = travelsOf(journey).some(
    ({ offer, passengers }) => !offer || passengers.some(({ discount }) => !discount),
  );
  const { isSuccess, failureReason } = useQuery({
    queryKey: ['terms'],
    queryFn: fetchTerms,
    enabled: isMissing && hasAllStations(journey),
    retry: true,
    retryDelay: 5_000,
  });
  const isWaiting = isMissing && !isSuccess;
  return { isWaiting, problem: isWaiting ? failureReason : null };
}
