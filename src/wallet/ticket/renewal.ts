import { queryClient, useQuery } from '#core/queries';
import { sessionStatus, useSession } from '#core/session/session-store';
import { type PurchaseNumbers, purchaseKey } from '#records/tickets/ticket-group';
import { renewPurchase } from '#tickets/update/renew-purchase';
import { trainRouteKey } from '#wallet/route/train-route';

/** Begins the key of every purchase that is read anew. */
export const renewalKey = 'renewedPurchase';

/**
 * Reads a purchase anew while it is in view, and again until that has worked, as a network is often gone for a moment only.
 * Tells whether the service still has it.
 */
export function useRenewal(numbers: PurchaseNumbers) {
  const status = useSession(sessionStatus);
  return useQuery({
    queryKey: [renewalKey, purchaseKey(numbers)],
    queryFn: async () => (await renewPurchase(numbers)) !== undefined,
    enabled: status === 'signedIn',
    refetchInterval: ({ state }) => state.status === 'error' && 20_000,
    // The service has it until it says otherwise. Without an answer from the beginning, a failure would go with each new question.
    initialData: true,
    initialDataUpdatedAt: 1,
  });
}

export type Renewal = ReturnType<typeof useRenewal>;

/** Reads what is in view anew, and how its trains run. Nobody has to wait for these: they are asked for again and again. */
export async function renewView(): Promise<void> {
  void queryClient.refetchQueries({ queryKey: [trainRouteKey], type: 'active' });
  await queryClient.refetchQueries({ queryKey: [renewalKey], type: 'active' });
}
