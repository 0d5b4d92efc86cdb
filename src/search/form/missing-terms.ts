import { offers } from '#store/tables/offer-tables';
import { internationalSaleDiscounts, saleDiscounts } from '#store/tables/reference-tables';
import { useMissingTables } from '#store/use-missing-tables';
import { hasAllStations, type Journey, travelsOf } from '#travel/journey';
import type { Tariff } from '#travel/tariff';
import type { Travel } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';

/** Whether the device knows no terms for a travel. That a child's discount isn't chosen yet is for the traveller to mend. */
function lacksTerms({ kind, route }: Travel, tariff: Tariff): boolean {
  const { offer, discount, internationalDiscounts } = travelDefaults(tariff, route);
  return kind === 'international' ? !internationalDiscounts.adult : !offer || !discount;
}

const neededTables = [offers, saleDiscounts, internationalSaleDiscounts];

/** Without an offer and a discount no price can be asked for, so the search waits for them. */
export function useMissingTerms(journey: Journey, tariff: Tariff) {
  const isMissing = travelsOf(journey).some((travel) => lacksTerms(travel, tariff));
  const { isSuccess, failureReason } = useMissingTables(neededTables, isMissing && hasAllStations(journey));
  const isWaiting = isMissing && !isSuccess;
  return { isWaiting, problem: isWaiting ? failureReason : null };
}
