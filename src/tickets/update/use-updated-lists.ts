import { useQuery } from '#core/queries';
import { sessionStatus, useSession } from '#core/session/session-store';
import type { TicketList } from './listed-purchases';
import { updateTickets, useTicketsUpdate } from './update-tickets';

type Lists = readonly TicketList[];

/** Asks the sale service for what is new in these lists, also where that was done a moment ago. */
export async function updateNow(lists: Lists): Promise<void> {
  await updateEach(lists, true);
}

function updateEach(lists: Lists, isForced: boolean): Promise<unknown> {
  return Promise.all(lists.map((list) => updateTickets(list, { isForced })));
}

/**
 * Brings lists up to date when they come into view, and when the app or the network comes back. Tells whether that can be done,
 * as without a login what is stored can only be seen, and whether it is being done, already when the lists are first drawn.
 */
export function useUpdatedLists(lists: Lists): { canUpdate: boolean; isUpdating: boolean } {
  const userId = useSession((held) => (sessionStatus(held) === 'signedIn' ? held.userId : 0));
  const isRunning = useTicketsUpdate(({ isUpdating }) => isUpdating);
  const canUpdate = userId !== 0;
  const { isFetching } = useQuery({
    queryKey: ['ticketsUpdate', userId, lists],
    queryFn: () => updateEach(lists, false),
    enabled: canUpdate,
    staleTime: 0,
  });
  return { canUpdate, isUpdating: isRunning || isFetching };
}
