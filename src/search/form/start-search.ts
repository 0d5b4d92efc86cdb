import { eventBusFire } from '../../core/event-bus';
import { openRoom } from '../../core/navigation/rooms';
import { queryClient } from '../../core/queries';
import { analyticsTravel } from '../../journey/analytics-travel';
import { type Journey, travelsOf } from '../../journey/journey';

/** Shows the connections for a journey, with prices and places as they are now. Settles when the traveller comes back. */
export async function startSearch(
  journey: Journey,
  onJourneyChange: (journey: Journey) => void,
): Promise<void> {
  for (const remembered of ['price', 'availability']) queryClient.removeQueries({ queryKey: [remembered] });
  for (const travel of travelsOf(journey)) eventBusFire('AnalyticsSearchEvent', analyticsTravel(travel));
  await openRoom('ResultsScreen', { journey, onJourneyChange });
}
