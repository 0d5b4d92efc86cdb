import { useQuery } from '#core/queries';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseNumbers } from '#records/tickets/ticket-group';
import { ticketsOfOrder } from '#sale/payment/paid-tickets';
import type { PaymentOrder } from '#sale/payment/payment-state';
import { ticketGroups } from '#store/tables/ticket-tables';

/** A paid purchase, as it lies on the device. */
export interface BoughtTickets {
  readonly transactionNo: number;
  readonly tickets: readonly Ticket[];
}

/** The purchases of an order, once they are in the wallet. */
export function useBoughtTickets(order: PaymentOrder, areDownloaded: boolean): readonly BoughtTickets[] {
  const { data: purchases = [] } = useQuery({
    queryKey: [ticketGroups.name, order.userId, 'bought', ...order.purchases],
    queryFn: () => ticketsOfOrder(order),
    enabled: areDownloaded,
  });
  return purchases.map((purchase) => ({ ...purchaseNumbers(purchase), tickets: purchase.tickets }));
}
