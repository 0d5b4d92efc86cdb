import { useQuery } from '#core/queries';
import { useQueries } from '#core/use-queries';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseNumbers } from '#records/tickets/ticket-group';
import { oneOf } from '#store/conditions';
import { findTicketGroups } from '#store/ticket-store';
import { saveTicketPdf } from '#wallet/documents/ticket-pdf';
import type { PurchaseOrder } from '../purchase/purchase-state';

/** A paid purchase, as it lies on the device. */
export interface BoughtTickets {
  readonly transactionNo: number;
  readonly tickets: readonly Ticket[];
  /** The saved document. */
  readonly pdf: ReturnType<typeof useQueries<File>>[number];
}

/** The purchases of an order, once they are in the wallet. Their documents are then saved as well, each of them once. */
export function useBoughtTickets(
  { userId, purchases }: PurchaseOrder,
  areDownloaded: boolean,
): readonly BoughtTickets[] {
  const { data: groups = [] } = useQuery({
    queryKey: ['boughtTickets', userId, ...purchases],
    queryFn: () => findTicketGroups({ userId, transactionNo: oneOf(purchases) }),
    enabled: areDownloaded,
  });
  const bought = groups.map((group) => ({ ...purchaseNumbers(group), tickets: group.tickets }));
  const pdfs = useQueries(
    bought.map(({ transactionNo, tickets }) => ({
      queryKey: ['savedPdf', transactionNo],
      queryFn: () => saveTicketPdf(tickets),
      staleTime: Number.POSITIVE_INFINITY,
    })),
  );
  return bought.flatMap((purchase, place) => {
    const pdf = pdfs[place];
    return pdf ? { ...purchase, pdf } : [];
  });
}
