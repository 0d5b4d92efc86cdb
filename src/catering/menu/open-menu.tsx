import { beginCart, type Cart, type CartStore } from '#catering/kitchen/cart';
import { latestOrder, type TrainWithKitchen, useSentOrders } from '#catering/kitchen/sent-orders';
import { openOwnScreen } from '#core/navigation/own-screen';
import { goTo } from '#core/navigation/screens';
import { whileCalling } from '#core/running-call';
import { session, sessionOfNow } from '#core/session/session-store';
import { everyMinute } from '#core/time/current-minute';
import { serviceTime } from '#core/time/service-clock';
import { MenuScreen } from './menu-screen';

/** What travellers had put together when their session ended, by their numbers. */
const interrupted = new Map<number, Cart>();

/** So long after its planned arrival a train may still be on its way, in milliseconds. */
const longestDelay = 6 * 3_600_000;

function isOver({ arrival }: TrainWithKitchen): boolean {
  return serviceTime() > arrival + longestDelay;
}

/**
 * Opens the menu of the train that a cart is for. It closes with the traveller's session, and the cart waits for them. It closes for
 * good once nobody sits in that train any more: whoever finds it open on their next journey would order to the seat of the last one.
 */
export async function openMenu(cart: CartStore): Promise<void> {
  const { userId } = session();
  const isTheirs = sessionOfNow();
  const stopLooking = everyMinute(() => isOver(cart.getState().train) && goTo('/mgastrel'));
  await openOwnScreen<never>((answer) => <MenuScreen cart={cart} answer={answer} />);
  stopLooking();
  if (isTheirs()) return;
  const sent = useSentOrders.getState().sent.find((order) => order.userId === userId);
  // The session may have ended by the very call that sends the order, which is refused then.
  const isSent = sent && (await whileCalling(sent.id, () => latestOrder(sent)));
  if (!isSent) interrupted.set(userId, cart.getState());
}

/** A new cart for a train, or the one that waits for the traveller since their session ended. The next day's train has the same kitchen. */
export function cartFor(train: TrainWithKitchen): CartStore {
  const { userId } = session();
  const left = interrupted.get(userId);
  interrupted.delete(userId);
  const isForTrain = left?.train.kitchenId === train.kitchenId && !isOver(left.train);
  return beginCart(isForTrain ? left : { train });
}

/** Brings whoever has logged in again on their train back to what they had put together, as nothing of it has been ordered. */
export async function goOnWithCart(): Promise<void> {
  const left = interrupted.get(session().userId);
  if (left && serviceTime() < left.train.arrival) await openMenu(cartFor(left.train));
}
