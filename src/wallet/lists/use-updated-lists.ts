import { useQuery } from '#core/queries';
import { sessionStatus, useSession } from '#core/session/session-store';
import { type TicketList, updateTickets } from '../update/update-tickets';

type Lists = readonly TicketList[];

/** Asks the sale service for what is new in these lists, also where that was done a moment ago. */
export async function updateNow(lists: Lists): Promise<void> {
  await updateEach(lists, true);
}

function updateEach(lists: Lists, isForced: boolean): Promise<unknown> {
  return Promise.all(lists.map((list) => updateTickets(list, { isForced })));
}

/**
 * Brings lists up to date when they come into view, and when the app or the network comes back. Answers whether that can be
 * done: without a login, what is stored can only be seen.
 */
export function useUpdatedLists(lists: Lists): boolean {
  const userId = useSession((held) => (sessionStatus(held) === 'signedIn' ? held.userId : 0));
  const canUpdate = userId !== 0;
  useQuery({
    queryKey: ['ticketsUpdate', userId, lists],
    queryFn: () => updateEach(lists, false),
    enabled: canUpdate,
    staleTime: 0,
  });
  return canUpdate;
}
