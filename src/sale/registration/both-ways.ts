import { joinConnections } from '#records/connections/join-connections';
import type { ReturnJourney } from '#travel/journey';
import type { Travel } from '#travel/travel';

/** The way there and the way back abroad as the one travel that they are sold as, by the fare that counts on both. */
export function bothWays({ outbound, returnTravel }: ReturnJourney): Travel {
  if (!outbound.connection || !returnTravel.connection) throw new Error('One of the ways has no train');
  return {
    ...outbound,
    connection: joinConnections(outbound.connection, returnTravel.connection),
    seatPreferences: [...outbound.seatPreferences, ...returnTravel.seatPreferences],
  };
}
