import * as v from 'valibot';
import { create } from 'zustand';
import { logException } from '#core/reports/log';
import { type Session, session, storedSession, storeSession, useSession } from '#core/session/session-store';
import { readableOnes } from '#records/services/read-values';
import { paymentTypes } from './catering-service';

const sentOrder = v.object({
  /** Names it on this device, as the kitchen has no name for it yet. */
  id: v.string(),
  userId: v.number(),
  /** The train that it is for. */
  train: v.object({
    kitchenId: v.number(),
    number: v.number(),
    name: v.string(),
    relation: v.string(),
    paymentTypes: v.array(v.picklist(paymentTypes)),
    carriage: v.string(),
    seat: v.string(),
    /** In milliseconds since 1970. */
    arrival: v.number(),
  }),
  paymentType: v.picklist(paymentTypes),
  vatId: v.string(),
  dishes: v.array(
    v.object({
      id: v.number(),
      name: v.string(),
      amount: v.string(),
      /** In grosze, of one. */
      price: v.number(),
      count: v.number(),
      note: v.string(),
    }),
  ),
  /** The orders that the kitchen had before this one. */
  former: v.array(v.number()),
  /**
   * - `sending`: the call runs, or the app was closed in its middle
   * - `taken`: the kitchen has it, but doesn't list it yet
   * - `unanswered`: nobody knows whether it has arrived
   * - `lost`: it never did, and the traveller has yet to learn that
   */
  state: v.picklist(['sending', 'taken', 'unanswered', 'lost']),
  /** When it came into this state, in milliseconds since 1970. */
  since: v.number(),
});
type Stored = v.InferOutput<typeof sentOrder>;
/** A meal from the last tap on until the kitchen lists it. All that the traveller has put together can be taken from it again. */
export type SentOrder = Readonly<Stored>;
export type TrainWithKitchen = Readonly<Stored['train']>;
export type CartDish = Readonly<Stored['dishes'][number]>;

const list = v.fallback(v.pipe(v.string(), v.parseJson(), readableOnes(sentOrder, 'Order')), []);

interface Known {
  readonly sent: readonly SentOrder[];
}

function ordersOf({ sentOrders }: Session): readonly SentOrder[] {
  return v.parse(list, sentOrders);
}

/** Those that this device knows of, of all its travellers. */
export const useSentOrders = create<Known>(() => ({ sent: ordersOf(session()) }));

/** That of the signed-in traveller, who can't send another one meanwhile. */
export function ownSentOrder(): SentOrder | undefined {
  return useSentOrders.getState().sent.find(({ userId }) => userId === session().userId);
}

export function useOwnSentOrder(): SentOrder | undefined {
  const userId = useSession((held) => held.userId);
  return useSentOrders(({ sent }) => sent.find((order) => order.userId === userId));
}

type Change = (sent: readonly SentOrder[]) => readonly SentOrder[];

const without =
  ({ id }: SentOrder): Change =>
  (sent) =>
    sent.filter((other) => other.id !== id);
const withOrder =
  (order: SentOrder): Change =>
  (sent) => [...without(order)(sent), order];

/** Rejects when it can't be stored. Then nothing has changed. */
async function store(change: Change): Promise<void> {
  await navigator.locks.request('sent orders', async () => {
    // Another window may have stored one meanwhile.
    const sent = change(ordersOf(await storedSession()));
    await storeSession({ sentOrders: sent.length > 0 ? JSON.stringify(sent) : '' });
    useSentOrders.setState({ sent });
  });
}

/** What has happened counts for this window at least, whether it can be stored or not. */
async function storeIfPossible(change: Change): Promise<void> {
  await store(change).catch((error) => {
    logException(error);
    useSentOrders.setState(({ sent }) => ({ sent: change(sent) }));
  });
}

/** Notes an order that is about to be sent, in the place of one that was lost. Rejects when that can't be stored: then it mustn't be. */
export function noteOrder(order: SentOrder): Promise<void> {
  return store((sent) => [...sent.filter(({ userId }) => userId !== order.userId), order]);
}

export function takeFurther(order: SentOrder, state: SentOrder['state'], since: number): Promise<void> {
  return storeIfPossible(withOrder({ ...order, state, since }));
}

export function forgetOrder(order: SentOrder): Promise<void> {
  return storeIfPossible(without(order));
}

/** An order as far as any window knows it; nothing once it is settled. */
export async function latestOrder({ id }: SentOrder): Promise<SentOrder | undefined> {
  const sent = ordersOf(await storedSession());
  useSentOrders.setState({ sent });
  return sent.find((order) => order.id === id);
}
