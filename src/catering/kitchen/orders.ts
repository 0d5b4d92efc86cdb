import { queryClient, useQuery } from '#core/queries';
import { session, sessionOfNow, sessionStatus, useSession } from '#core/session/session-store';
import type { AppLanguage } from '#core/texts/language';
import { currentLanguage, useTranslations } from '#core/texts/translations';
import { fetchOrders, type Order, type OrderStatus } from './catering-service';

/** How often a meal that is on its way is asked about, in milliseconds. */
const interval = 60_000;

/**
 * The question for a traveller's orders, as `useQuery` takes it. The kitchen names their states in the language that it is asked in.
 * Once somebody else is signed in, nobody asks it any more.
 */
export function ordersQuestion(userId: number, language: AppLanguage) {
  return {
    queryKey: ['cateringOrders', userId, language],
    queryFn: ({ signal }: { signal: AbortSignal }) => fetchOrders(signal),
    enabled: () => sessionStatus(session()) === 'signedIn' && session().userId === userId,
    refetchInterval: ({ state }: { state: { data?: readonly Order[] | undefined; status: string } }) =>
      state.status === 'error' || isUnderWay(currentOrder(state.data ?? [])) ? interval : false,
    refetchOnWindowFocus: 'always' as const,
  };
}

export function useOrders({ asksAnew = false } = {}) {
  const userId = useSession((held) => held.userId);
  const { language } = useTranslations();
  return useQuery({ ...ordersQuestion(userId, language), refetchOnMount: asksAnew ? 'always' : true });
}

/** Asks for the orders as they are from now on, whoever has asked before. */
export async function askOrders(): Promise<readonly Order[]> {
  const { queryKey } = ordersQuestion(session().userId, currentLanguage());
  const isTheirs = sessionOfNow();
  await queryClient.cancelQueries({ queryKey });
  const orders = await fetchOrders();
  if (!isTheirs()) throw new Error('The traveller has left');
  queryClient.setQueryData(queryKey, orders);
  return orders;
}

export function statusOf(order: Order | undefined): OrderStatus | undefined {
  return order?.statuses[0];
}

/** What travellers read of it. A question that they have answered says nothing more, so the state before it holds again. */
export function shownStatusOf(order: Order | undefined): OrderStatus | undefined {
  const isPast = ({ state, asksSomething, isAnswered }: OrderStatus) =>
    state === 'delayed' && asksSomething && isAnswered;
  return order?.statuses.find((status) => !isPast(status)) ?? statusOf(order);
}

/** Whether the kitchen wants to know something: what it asks for itself, or whether the meal has come. */
export function isAsking(order: Order | undefined): boolean {
  const status = statusOf(order);
  // What has no number can't be answered.
  if (status?.id === undefined || status.isAnswered) return false;
  return status.asksSomething || status.state === 'delivered';
}

/** Whether nothing more will happen to it. */
export function hasEnded(order: Order): boolean {
  const state = statusOf(order)?.state;
  return state === 'declined' || (state === 'delivered' && !isAsking(order));
}

/**
 * The one that the traveller wants to know about, first of all one for which the kitchen waits for their answer. It lists the
 * newest first, and those without a state count for none.
 */
export function currentOrder(orders: readonly Order[]): Order | undefined {
  const known = orders.filter((order) => statusOf(order));
  const waiting = known.find((order) => statusOf(order)?.asksSomething && isAsking(order));
  return waiting ?? known.find((order) => !hasEnded(order)) ?? known[0];
}

export function isUnderWay(order: Order | undefined): boolean {
  return order !== undefined && !hasEnded(order);
}
