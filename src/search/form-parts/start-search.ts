import { eventBusFire } from '#core/event-bus';
import { openRoom } from '#core/navigation/rooms';
import { queryClient } from '#core/queries';
import { connectionsQuestion } from '#search/results/found/found-connections';
import { forgetPrices } from '#search/results/found/refresh-results';
import type { BasketStore } from '#travel/basket-store';
import { travelsOf } from '#travel/journey';
import { analyticsTravel } from '#travel/texts/analytics-travel';

/** Shows the connections for what is being bought, with prices and free places as they are now. Settles when the traveller comes back. */
export async function startSearch(basket: BasketStore): Promise<void> {
  const travels = travelsOf(basket.getState().journey);
  for (const travel of travels) void queryClient.prefetchQuery(connectionsQuestion(travel));
  // So the gateway is asked first: drawing the screen keeps a slow phone busy for a while.
  await new Promise((resolve) => setTimeout(resolve));
  forgetPrices();
  for (const travel of travels) eventBusFire('AnalyticsSearchEvent', analyticsTravel(travel));
  await openRoom('ResultsScreen', { basket });
}
