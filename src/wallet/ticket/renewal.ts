import { useQuery } from '#core/queries';
import { sessionStatus, useSession } from '#core/session/session-store';
import { type PurchaseNumbers, purchaseKey } from '#records/tickets/ticket-group';
import { renewPurchase } from '../update/renew-purchase';

/** Reads a purchase anew while it is in view. Tells whether the service still has it. */
export function useRenewal(purchase: PurchaseNumbers, isWanted = true) {
  const status = useSession(sessionStatus);
  return useQuery({
    queryKey: ['renewedPurchase', purchaseKey(purchase)],
    queryFn: async () => (await renewPurchase(purchase)) !== undefined,
    enabled: isWanted && status === 'signedIn',
  });
}

export type Renewal = ReturnType<typeof useRenewal>;
