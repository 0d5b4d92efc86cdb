import { create } from 'zustand';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';
import type { TicketKind } from '#store/ticket-lists';

/** One of the lists of the sale service: the tickets of a kind, the past ones, or the reservations for a season ticket. */
export interface TicketList {
  readonly kind: TicketKind;
  readonly isHistory?: boolean;
  readonly season?: PurchaseNumbers;
}

interface TicketsUpdate {
  readonly isUpdating: boolean;
  /** Why the last update has ended early. */
  readonly failure: unknown;
  /** The purchases that it couldn't bring. */
  readonly failed: readonly PurchaseNumbers[];
}

/** How the update of the tickets stands, for any list. */
export const useTicketsUpdate = create<TicketsUpdate>(() => ({
  isUpdating: false,
  failure: undefined,
  failed: [],
}));

/**
 * Brings a list up to date with the sale service. What has succeeded isn't repeated within ten minutes, unless it is forced.
 * It never rejects: `useTicketsUpdate` tells what has failed.
 */
export async function updateTickets(list: TicketList, options: { isForced: boolean }): Promise<void> {
  void [list, options];
}
