import { postSale } from '../../../core/gateway/sale-api';
import { useQuery } from '../../../core/queries';
import { connectionSearchRequest } from '../../../journey/travel/search-request';
import type { Travel } from '../../../journey/travel/travel';
import { foundConnections } from '../../../records/connections/connection';

/** Asks for the connections on the day of a travel. */
export function useFoundConnections(travel: Travel) {
  const request = connectionSearchRequest(travel);
  return useQuery({
    queryKey: ['connections', request],
    queryFn: ({ signal }) => postSale(request, foundConnections, { signal }),
  });
}
