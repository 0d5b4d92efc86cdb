import { create } from 'zustand';
import { type PurchaseNumbers, purchaseKey } from '#records/tickets/ticket-group';

/** What was changed at the service, and may not be shown yet. */
export type ChangeReason = 'name';

const useMarks = create<Readonly<Record<string, ChangeReason>>>(() => ({}));

/** Notes that a purchase is about to change: until it has been read anew, what is stored is out of date. */
export async function markOutdated(purchase: PurchaseNumbers, reason: ChangeReason): Promise<void> {
  useMarks.setState({ [purchaseKey(purchase)]: reason });
}

/** Why a stored purchase may not be as it is valid now; nothing if it is. */
export function useOutdated(purchase: PurchaseNumbers): ChangeReason | undefined {
  return useMarks((marks) => marks[purchaseKey(purchase)]);
}
