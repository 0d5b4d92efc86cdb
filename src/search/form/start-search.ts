import { eventBusFire } from '../../core/event-bus';
import { openRoom } from '../../core/navigation/rooms';
import { queryClient } from '../../core/queries';
import { analyticsTravel } from '../../journey/analytics-travel';
import { type Journey, travelsOf } from '../../journey/journey';
import { connectionsQuestion } from '../results/found/found-connections';
import type { Search } from './search-journey';

/** Shows the connections for a journey, with prices and places as they are now. Settles when the traveller comes back. */
export async function startSearch(
  { journey, sharesTicket }: Search,
  onJourneyChange: (journey: Journey) => void,
): Promise<void> {
  const travels = travelsOf(journey);
  for (const travel of travels) void queryClient.prefetchQuery(connectionsQuestion(travel));
  // So the gateway is asked first: drawing the screen keeps a slow phone busy for a while.
  await new Promise((resolve) => setTimeout(resolve));
  for (const remembered of ['price', 'availability']) queryClient.removeQueries({ queryKey: [remembered] });
  for (const travel of travels) eventBusFire('AnalyticsSearchEvent', analyticsTravel(travel));
  await openRoom('ResultsScreen', { journey, sharesTicket, onJourneyChange });
}
