import { joinConnections } from '#records/connections/join-connections';
import { withPlaces } from '#travel/composition/places';
import type { ReturnJourney } from '#travel/journey';
import type { Travel } from '#travel/travel';

/** The way there and the way back abroad as the one travel that they are sold as, by the fare chosen on the way back. */
export function bothWays({ outbound, returnTravel }: ReturnJourney): Travel {
  const { priceLine, seatPreferences, connection } = returnTravel;
  if (!outbound.connection || !connection) throw new Error('One of the ways has no train');
  const { placeKind, travelClass } = outbound.priceLine ?? {};
  const isSameClass = placeKind === priceLine?.placeKind && travelClass === priceLine?.travelClass;
  const there: Travel = { ...outbound, priceLine };
  // Seats that were chosen in another class aren't in this one.
  const seatsThere = (isSameClass ? there : withPlaces(there, [])).seatPreferences;
  return {
    ...there,
    connection: joinConnections(outbound.connection, connection),
    seatPreferences: [...seatsThere, ...seatPreferences],
  };
}
