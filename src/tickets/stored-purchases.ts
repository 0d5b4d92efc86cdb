import { useQuery } from '#core/queries';
import { currentWalletUserId, useSession } from '#core/session/session-store';
import { now } from '#core/time/warsaw-time';
import { type PurchaseNumbers, purchaseKey, type TicketGroup } from '#records/tickets/ticket-group';
import { ticketGroups } from '#store/tables/ticket-tables';
import {
  findPurchasePage,
  findReservations,
  findTicketPage,
  findUpcoming,
  type PageQuestion,
  type TicketPageQuestion,
} from '#store/ticket-lists';
import { findTicketGroup } from '#store/ticket-store';
import { refusalOfExchange } from './ticket-rules';
import { pageAhead } from './tickets-ahead';
import { useRefundUnderWay } from './update/refund-under-way';

/** A purchase that lies on the phone; null where there is none with these numbers. It follows a refund that is under way. */
export function useStoredPurchase(numbers: PurchaseNumbers) {
  const userId = useSession(currentWalletUserId);
  const question = useQuery({
    queryKey: [ticketGroups.name, userId, 'purchase', numbers],
    queryFn: async () => (await findTicketGroup(userId, numbers)) ?? null,
  });
  useRefundUnderWay(question.data);
  return question;
}

/** Why a purchase wasn't taken back for a new one, as long as the traveller holds both. */
export function useExchangeRefusal(purchase: TicketGroup): string | undefined {
  const { replacement: transactionNo = 0 } = purchase;
  const { data: replacement } = useStoredPurchase({ transactionNo, ticketSeries: '', ticketNo: 0 });
  return replacement === undefined ? undefined : refusalOfExchange(purchase, replacement);
}

/** A page of one of the wallet's lists. */
export function useTicketPage({ kind, isHistory, ...page }: Omit<TicketPageQuestion, 'userId'>) {
  const userId = useSession(currentWalletUserId);
  const question = { userId, kind, isHistory, ...page };
  return useQuery({
    ...pageQuestion([userId, kind, isHistory], page, () => findTicketPage(question)),
    initialData: () => pageAhead(question)?.page,
    initialDataUpdatedAt: () => pageAhead(question)?.readAt,
  });
}

/** A page of all that the traveller has bought. */
export function usePurchasePage(page: PageQuestion) {
  const userId = useSession(currentWalletUserId);
  return useQuery(pageQuestion([userId, 'purchases'], page, () => findPurchasePage(userId, page)));
}

/** While another page or search of a list is read, the one before it stays. */
function pageQuestion<Page>(
  names: readonly unknown[],
  { search, offset }: PageQuestion,
  queryFn: () => Promise<Page>,
) {
  const list = [ticketGroups.name, ...names];
  return {
    queryKey: [...list, search, offset],
    queryFn,
    placeholderData: (before?: Page, question?: { queryKey: readonly unknown[] }) =>
      list.every((part, place) => part === question?.queryKey[place]) ? before : undefined,
  };
}

/** The reservations for a season ticket: all, or those that a search finds. */
export function useReservations(season: PurchaseNumbers, search = '') {
  const userId = useSession(currentWalletUserId);
  const names = [userId, 'reservations', purchaseKey(season)];
  return useQuery(pageQuestion(names, { search, offset: 0 }, () => findReservations(userId, season, search)));
}

/** The purchases with a train that runs now or leaves within 24 hours, read anew every minute. */
export function useUpcomingPurchases() {
  const userId = useSession(currentWalletUserId);
  return useQuery({
    queryKey: [ticketGroups.name, userId, 'upcoming'],
    queryFn: () => findUpcoming(userId, now()),
    refetchInterval: 60_000,
  });
}
