/*
 * Takes an order from its first state to wherever `drivePurchase` gets it. Paying and free
 * confirmation differ only in that state and in the `start` step they hand to `drive`. There the
 * tickets are looked up first, and the attempt is stored only if they can still be had.
 */
import { fetchTicketsState } from './calls/sale-calls';
import type { Clock } from './clock';
import { type Driven, drivePurchase } from './drive-purchase';
import { beginFree, beginPayment, endWith, paidPurchase } from './next-state';
import { exchangeObstacle } from './old-tickets';
import {
  amountOfOrder,
  type Confirming,
  type Paying,
  type Purchase,
  type PurchaseOrder,
} from './purchase-state';
import { type Payment, type PaymentTools, startPayment } from './start-payment';
import { driveAlone, keepPurchase, storePurchase } from './stored-purchases';

/**
 * Pays an order as far as it gets. Until that is stored nothing has begun: whatever fails before rejects, and has changed
 * nothing.
 */
export async function payOrder(order: PurchaseOrder, payment: Payment, tools: PaymentTools): Promise<Driven> {
  const total = amountOfOrder(order);
  if (total !== payment.amount) throw new Error(`The order adds up to ${total}, not to ${payment.amount}`);
  const attempt = beginPayment(order, payment.type, tools.clock.now());
  return drive(attempt, (stored) => startPayment(stored, payment, tools), tools.clock);
}

/** A journey that costs nothing is confirmed without a payment. */
export function confirmFreeOrder(order: PurchaseOrder, clock: Clock): Promise<Driven> {
  return drive(beginFree(order, clock.now()), async (stored) => stored, clock);
}

async function drive<Attempt extends Paying | Confirming>(
  attempt: Attempt,
  start: (stored: Attempt) => Promise<Purchase>,
  clock: Clock,
): Promise<Driven> {
  const tickets = await fetchTicketsState(attempt.order);
  // This end and the next are only returned, not kept, so the stored purchases don't show them.
  if (tickets === 'other') return { purchase: endWith(attempt, 'expired') };
  const obstacle = tickets === 'reserved' && (await exchangeObstacle(attempt.order));
  if (obstacle) return { purchase: endWith(attempt, obstacle) };
  return driveAlone(attempt, async () => {
    // Tickets that are paid already skip `start`: the purchase is kept with its tasks, from the
    // download to any exchange, still to do.
    if (tickets === 'paid') {
      const purchase = paidPurchase(attempt);
      await keepPurchase(purchase);
      return { purchase };
    }
    // Storing comes before `start`, so an app closed in between finds the attempt again.
    await storePurchase(attempt);
    return drivePurchase(await start(attempt), clock);
  });
}
