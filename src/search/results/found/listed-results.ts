import type { Connection } from '#records/connections/connection';
import { isOtherStation } from '#search/connection/connection-facts';
import type { Travel } from '#travel/travel';
import { limitedDiscounts } from './limited-discounts';
import { everyResult, filterResults } from './result-filter';

interface Wishes {
  /** Also those that begin or end at another station in the city. */
  readonly otherStations: boolean;
  /** Also those on which a traveller's discount doesn't hold. */
  readonly allCategories: boolean;
}

/** Discounts hold on the buses that run instead of trains too. */
const replacementBus = 'ZKA';

/** What of a day's connections is listed for a travel, and the discounts that leave others out. */
export function listResults(
  travel: Pick<Travel, 'route' | 'passengers'>,
  connections: readonly Connection[],
  wishes: Wishes,
) {
  const { fromStation, toStation } = travel.route;
  const admitted = filterResults(connections, {
    ...everyResult,
    fromStations: fromStation ? [fromStation.code] : [],
    toStations: toStation ? [toStation.code] : [],
    metastations: everyResult.metastations.filter((kind) => wishes.otherStations || !isOtherStation(kind)),
  });
  const { discounts, categories } = limitedDiscounts(travel);
  const discounted =
    discounts.length > 0 && categories.length > 0
      ? filterResults(admitted, { ...everyResult, categories: [...categories, replacementBus] })
      : admitted;
  return {
    results: wishes.allCategories ? admitted : discounted,
    limitingDiscounts: discounted.length < admitted.length ? discounts : [],
  };
}
