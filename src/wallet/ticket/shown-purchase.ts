import { useState } from 'react';
import type { PurchaseNumbers, TicketGroup } from '#records/tickets/ticket-group';
import { useStoredPurchase } from '#tickets/stored-purchases';

/**
 * A purchase that lies on the phone; null where there is none. It stays in view while it is read again, as everything is when
 * a session ends: somebody may be scanning its code.
 */
export function useShownPurchase(numbers: PurchaseNumbers): TicketGroup | null | undefined {
  const { data, isError } = useStoredPurchase(numbers);
  const [last, setLast] = useState(data);
  if (data !== undefined && data !== last) setLast(data);
  return data ?? (data === null || isError ? null : last);
}
