import { useQuery } from '#core/queries';
import { currentWalletUserId, useSession } from '#core/session/session-store';
import { now } from '#core/time/warsaw-time';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';
import { ticketGroups } from '#store/tables/ticket-tables';
import { findReservations, findTicketPage, findUpcoming, type TicketPageQuestion } from '#store/ticket-lists';
import { findTicketGroup } from '#store/ticket-store';

/** A purchase that lies on the phone; null where there is none with these numbers. */
export function useStoredPurchase(numbers: PurchaseNumbers) {
  const userId = useSession(currentWalletUserId);
  return useQuery({
    queryKey: [ticketGroups.name, userId, 'purchase', numbers],
    queryFn: async () => (await findTicketGroup(userId, numbers)) ?? null,
  });
}

/** A page of one of the wallet's lists. While another page or search is read, the one before it stays. */
export function useTicketPage({ kind, isHistory, search, offset }: Omit<TicketPageQuestion, 'userId'>) {
  const userId = useSession(currentWalletUserId);
  const list = [ticketGroups.name, userId, kind, isHistory];
  return useQuery({
    queryKey: [...list, search, offset],
    queryFn: () => findTicketPage({ userId, kind, isHistory, search, offset }),
    placeholderData: (before, question) =>
      list.every((part, place) => part === question?.queryKey[place]) ? before : undefined,
  });
}

/** The reservations for a season ticket. */
export function useReservations(season: PurchaseNumbers) {
  const userId = useSession(currentWalletUserId);
  return useQuery({
    queryKey: [ticketGroups.name, userId, 'reservations', season],
    queryFn: () => findReservations(userId, season),
  });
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
