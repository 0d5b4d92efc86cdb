import { useQuery } from '#core/queries';
import { sessionStatus, useSession } from '#core/session/session-store';
import { type TicketList, updateTickets } from '../update/update-tickets';

/**
 * Brings a list up to date when it comes into view, and when the app or the network comes back. Answers how to do it at
 * once, which only somebody who is signed in can: what is stored can be seen all the same.
 */
export function useUpdatedList(list: TicketList): (() => Promise<void>) | undefined {
  const userId = useSession((held) => (sessionStatus(held) === 'signedIn' ? held.userId : 0));
  const isSignedIn = userId !== 0;
  useQuery({
    queryKey: ['ticketsUpdate', userId, list],
    queryFn: () => updateTickets(list, { isForced: false }).then(() => null),
    enabled: isSignedIn,
    staleTime: 0,
  });
  return isSignedIn ? () => updateTickets(list, { isForced: true }) : undefined;
}
