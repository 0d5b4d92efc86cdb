import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Basket } from '#travel/basket';
import { filterCount } from '#travel/journey';
import { activeFilterCount } from '#travel/search/facility-filter';
import { hasStations, type Travel } from '#travel/travel';
import type { TravelDefaults } from '#travel/travel-defaults';
import type { Issue, IssueSubject } from '#travel/validation/issue';
import { validateTravel } from '#travel/validation/validate-travel';

/** What keeps a travel from being searched. Before its stations are chosen, there is nothing to complain about. */
export function searchIssues(travel: Travel, minute: VxcDateTime): readonly Issue[] {
  if (!hasStations(travel)) return [];
  return validateTravel(travel, minute).filter(({ subject }) => subject !== 'minPersons');
}

const aboutPassengers: readonly IssueSubject[] = ['discount', 'unsetDiscounts', 'passenger'];

/**
 * Whether the passengers have to be looked at again before the search, as abroad other things matter than at home. Where
 * the device doesn't know the discounts yet, it isn't the traveller who has to mend that.
 */
export function needsOtherPassengers(
  travel: Travel,
  minute: VxcDateTime,
  { discount, internationalDiscounts }: TravelDefaults,
): boolean {
  const usualDiscount = travel.kind === 'international' ? internationalDiscounts.adult : discount;
  if (!usualDiscount) return false;
  return searchIssues(travel, minute).some(({ subject }) => aboutPassengers.includes(subject));
}

/** How much the traveller wants of the trains. What they want on both ways counts once. */
export function wishCount({ journey, sharesFilter }: Basket): number {
  return sharesFilter ? activeFilterCount(journey.outbound.filter) : filterCount(journey);
}

/** A traveller should see what has narrowed the results, or will. */
export function withWishesInView(basket: Basket): Basket {
  return { ...basket, showsConditions: basket.showsConditions || filterCount(basket.journey) > 0 };
}
