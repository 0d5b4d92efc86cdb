import { formatPrice } from '#core/format-price';
import { useQuery } from '#core/queries';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { isReturned, type Ticket } from '#records/tickets/ticket';
import {
  isSamePurchase,
  purchaseKey,
  purchaseNumbers,
  type TicketGroup,
} from '#records/tickets/ticket-group';
import { refundFor } from '#tickets/texts/price-texts';
import { textAbout } from '#tickets/texts/text-about';
import { renewPurchase } from './renew-purchase';

/** In milliseconds. */
const pause = 15_000;

/** While money for a purchase in view is on its way, asks from time to time whether it has gone back, and tells when it has. */
export function useRefundUnderWay(purchase: Pick<TicketGroup, 'tickets'> | null | undefined): void {
  const isSignedIn = useSession((held) => sessionStatus(held) === 'signedIn');
  const { tickets = [] } = purchase ?? {};
  useQuery({
    queryKey: ['refundUnderWay', purchaseKey(purchaseNumbers({ tickets }))],
    queryFn: async () => {
      const amount = refundFor(await endedRefunds(tickets));
      if (amount > 0) tellEnd(tickets, amount);
      return amount;
    },
    enabled: isSignedIn && tickets.some(isUnderWay),
    refetchInterval: pause,
    staleTime: pause,
  });
}

function isUnderWay(ticket: Ticket): boolean {
  return ticket.refundStarted && !isReturned(ticket);
}

/** Reads a purchase anew, and gives the tickets whose money has gone back since. */
export async function endedRefunds(tickets: readonly Ticket[]): Promise<readonly Ticket[]> {
  const awaited = tickets.filter(isUnderWay);
  const renewed = await renewPurchase(purchaseNumbers({ tickets }));
  const returned = renewed?.tickets.filter(isReturned) ?? [];
  return returned.filter((ticket) => awaited.some((one) => isSamePurchase(one, ticket)));
}

function tellEnd(tickets: readonly Ticket[], amount: number): void {
  const text = `${t('refundOfAmountOrdered')}: ${formatPrice(amount)}`;
  showNotice({ level: 'information', title: t(textAbout(tickets, 'ticketReturned')), text });
}
