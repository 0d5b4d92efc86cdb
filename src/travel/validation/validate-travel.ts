import type { VxcDateTime } from '#core/time/warsaw-time';
import { fullFare } from '#records/offers/sale-discount';
import type { Travel } from '#travel/travel';
import { type Issue, issueIf } from './issue';
import { offerIssues } from './offer-rules';
import { passengerIssues } from './passenger-rules';
import { stationIssues } from './station-rules';

/**
 * All that is wrong with a travel, in the order in which it is told. While passengers are still being added, it is no
 * fault that the offer asks for more of them.
 */
export function validateTravel(travel: Travel, now: VxcDateTime, requireMinimum = true): readonly Issue[] {
  return [
    ...offerIssues(travel, now, requireMinimum),
    ...passengerIssues(travel, now),
    ...stationIssues(travel),
    ...discountVarietyIssues(travel),
  ];
}

const mostDiscounts = 3;

/** Passengers without a discount count as one more kind; those who pay the full fare don't count. */
function discountVarietyIssues({ passengers }: Travel): readonly Issue[] {
  const codes = new Set(passengers.map(({ discount }) => discount?.code));
  codes.delete(fullFare);
  return issueIf(codes.size > mostDiscounts, 'discount', 'validationTooManyDifferentDiscounts');
}
