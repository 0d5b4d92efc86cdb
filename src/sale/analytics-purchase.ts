import { sumOf } from '#records/money';
import type { Journey } from '#travel/journey';
import { analyticsTravel } from '#travel/texts/analytics-travel';
import { pricesOf, type RegisteredSale, ticketsOf } from './registration/registered-sale';

/** What the analytics service may know of a journey, with the price in grosze of each of its tickets. */
export function analyticsPurchase(journey: Journey, [there, back]: readonly number[]) {
  return {
    outward: analyticsTravel(journey.outbound, there),
    back: journey.kind === 'return' ? analyticsTravel(journey.returnTravel, back) : undefined,
  };
}

export function analyticsSale(sale: RegisteredSale) {
  return analyticsPurchase(
    sale.journey,
    ticketsOf(sale).map((ticket) => sumOf(pricesOf(ticket)).gross),
  );
}
