import { postSale } from '../../../core/gateway/sale-api';
import { connectionSearchRequest } from '../../../journey/travel/search-request';
import type { Travel } from '../../../journey/travel/travel';
import { foundConnections } from '../../../records/connections/connection';

/** The question for the connections on the day of a travel, as `useQuery` takes it. */
export function connectionsQuestion(travel: Travel) {
  const request = connectionSearchRequest(travel);
  return {
    queryKey: ['connections', request],
    queryFn: ({ signal }: { signal: AbortSignal }) => postSale(request, foundConnections, { signal }),
  };
}
