import { hasDoneNothing } from '#core/gateway/api-error';
import { logException } from '#core/reports/log';
import { whileCalling } from '#core/running-call';
import { session, sessionOfNow } from '#core/session/session-store';
import { type Clock, gatewayClock } from '#core/time/clock';
import { type Order, sendOrder } from './catering-service';
import { askOrders, statusOf } from './orders';
import {
  forgetOrder,
  latestOrder,
  noteOrder,
  ownSentOrder,
  type SentOrder,
  takeFurther,
} from './sent-orders';

type NewOrder = Pick<SentOrder, 'train' | 'paymentType' | 'vatId' | 'dishes'>;

/** How often the kitchen's list is read while nobody knows whether it has an order, in milliseconds. */
const askPause = 4_000;
/** How long after its call an order may still come into the list. */
const longestWay = 60_000;
/** How long after the kitchen has taken it. */
const longestListing = 300_000;

let isPlacing = false;

/**
 * Has a meal cooked, once: it is never sent again, as the service would cook it twice. Answers whether the kitchen has declined it;
 * rejects where the kitchen says why, or nothing was sent. From then on `useOwnSentOrder` tells what becomes of it.
 */
export async function placeOrder(
  wanted: NewOrder,
  clock: Clock = gatewayClock,
): Promise<'sent' | 'declined'> {
  const isOpen = (ownSentOrder()?.state ?? 'lost') !== 'lost';
  if (isPlacing || isOpen) return 'sent';
  isPlacing = true;
  try {
    return await place(wanted, clock);
  } finally {
    isPlacing = false;
  }
}

async function place(wanted: NewOrder, clock: Clock): Promise<'sent' | 'declined'> {
  const { userId } = session();
  const isTheirs = sessionOfNow();
  const former = (await askOrders()).map(({ id }) => id);
  const id = crypto.randomUUID();
  const order: SentOrder = { ...wanted, id, userId, former, state: 'sending', since: clock.now() };
  await noteOrder(order);
  if (!isTheirs()) {
    await forgetOrder(order);
    throw new Error('The traveller has left');
  }
  const isDeclined = await whileCalling(id, () => send(order, clock));
  if (!isDeclined) void settleOrder(order, clock);
  return isDeclined ? 'declined' : 'sent';
}

/** Answers whether the kitchen has declined it. */
async function send(order: SentOrder, clock: Clock): Promise<boolean> {
  const { train, paymentType, vatId, dishes } = order;
  const { kitchenId, carriage, seat } = train;
  try {
    const isTaken = await sendOrder({ kitchenId, carriage, seat, paymentType, vatId, dishes });
    await (isTaken ? takeFurther(order, 'taken', clock.now()) : forgetOrder(order));
    return !isTaken;
  } catch (error) {
    if (hasDoneNothing(error)) {
      await forgetOrder(order);
      throw error;
    }
    logException(error);
    await takeFurther(order, 'unanswered', clock.now());
    return false;
  }
}

/** The orders that this window follows. */
const followed = new Set<string>();

/** Goes on with what the signed-in traveller has ordered last, if the kitchen doesn't list it yet. */
export async function settleOwnOrder(clock: Clock = gatewayClock): Promise<void> {
  const order = ownSentOrder();
  if (order) await settleOrder(order, clock);
}

async function settleOrder(order: SentOrder, clock: Clock): Promise<void> {
  if (followed.has(order.id)) return;
  followed.add(order.id);
  await followOrder(order, clock).catch(logException);
  followed.delete(order.id);
}

/** Asks the kitchen until its list has the order, or until it is clear that it never will. */
async function followOrder({ id }: SentOrder, clock: Clock): Promise<void> {
  const find = () => ownSentOrder()?.id === id && ownSentOrder();
  const left = find();
  if (left && left.state === 'sending') {
    // The app was closed in the middle of the call, unless another window still makes it.
    const latest = await whileCalling(id, () => latestOrder(left));
    if (latest?.state === 'sending') await takeFurther(latest, 'unanswered', clock.now());
  }
  for (let order = find(); order; order = find()) {
    const askedAt = clock.now();
    if (askedAt > order.train.arrival) return forgetOrder(order);
    if (order.state === 'lost') return;
    const orders = await askOrders().catch(() => undefined);
    const state = orders && stateIn(orders, order, askedAt);
    if (state === 'settled') return forgetOrder(order);
    if (state && state !== order.state) await takeFurther(order, state, clock.now());
    await clock.wait(askPause);
  }
}

/** How an order stands by the kitchen's list, as that was asked for at a time. */
function stateIn(
  orders: readonly Order[],
  order: SentOrder,
  askedAt: number,
): SentOrder['state'] | 'settled' {
  const listed = orders.find((one) => !order.former.includes(one.id) && isSameMeal(one, order));
  if (statusOf(listed)) return 'settled';
  const age = askedAt - order.since;
  if (order.state === 'taken') return age > longestListing ? 'settled' : 'taken';
  if (listed) return 'taken';
  return age >= longestWay ? 'lost' : order.state;
}

/** What the kitchen's list leaves out says nothing against it. */
function isSameMeal({ carriage, seat, dishes }: Order, { train, dishes: wanted }: SentOrder): boolean {
  const listOf = (meal: readonly { id?: number | undefined; count: number }[]) =>
    meal
      .map(({ id, count }) => `${id} × ${count}`)
      .sort()
      .join();
  const canBe = (listed: string, sent: string) => listed === '' || listed === sent;
  return canBe(carriage, train.carriage) && canBe(seat, train.seat) && canBe(listOf(dishes), listOf(wanted));
}
