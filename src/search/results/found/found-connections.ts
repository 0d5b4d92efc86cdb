import { postSale } from '#core/gateway/sale-api';
import { foundConnections } from '#records/connections/connection';
import { connectionSearchRequest } from '#travel/search/search-request';
import type { Travel } from '#travel/travel';

/** Begins the key of every search. */
export const connectionsKey = 'connections';

/** The question for the connections on the day of a travel, as `useQuery` takes it. */
export function connectionsQuestion(travel: Travel) {
  const request = connectionSearchRequest(travel);
  return {
    queryKey: [connectionsKey, request],
    queryFn: ({ signal }: { signal: AbortSignal }) => postSale(request, foundConnections, { signal }),
  };
}
