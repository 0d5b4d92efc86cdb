import type { AnalyticsTravel } from '#core/reports/analytics';
import { fullFare } from '#records/offers/sale-discount';
import { polishText } from '#records/services/localized-names';
import type { Travel } from '#travel/travel';

/** What the analytics service may know of a travel, and of its price where one is chosen: nothing about who travels. */
export function analyticsTravel(travel: Travel, price?: number): AnalyticsTravel {
  const { route, departure, offer, passengers, connection } = travel;
  const discounts = passengers.map(({ discount }) => discount?.code ?? fullFare);
  return {
    // A travel has no number of its own.
    id: Math.trunc(departure.epochMilliseconds / 1000),
    stationFrom: route.fromStation?.name ?? '',
    stationTo: route.toStation?.name ?? '',
    price,
    discounted: discounts.filter((code) => code !== fullFare).length,
    // The search asks for the trains of all carriers.
    carriers: [],
    // Offers for journeys abroad have no name.
    offer: offer && { id: offer.code, name: 'name' in offer ? polishText(offer.name) : '' },
    trains: connection?.legs.map(({ category, trainNumber }) => ({ category, number: trainNumber })) ?? [],
  };
}
