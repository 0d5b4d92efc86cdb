import { isRefusal } from '#core/gateway/api-error';
import { errorText } from '#core/gateway/error-text';
import { sumOf } from '#records/money';
import { isGivenBack, isReturned } from '#records/tickets/ticket';
import { isSamePurchase, type PurchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { expectedRefund } from '#sale/returns/expected-refund';
import { returnTicket } from '#sale/returns/return-ticket';
import { keepExchangeRefusal } from '#store/ticket-store';
import { canExchange } from '#tickets/ticket-rules';
import { renewPurchase } from '#tickets/update/renew-purchase';
import type { ExchangedTicket, PaymentEnd, PaymentOrder } from './payment-state';

/**
 * Reads the tickets anew that an order is to take the place of, and tells why they can't be exchanged any more: one of them was
 * given back on another phone, say, or it is too late for that.
 */
export async function exchangeObstacle({
  exchanged,
  exchangedPurchase,
}: PaymentOrder): Promise<PaymentEnd | undefined> {
  if (!exchangedPurchase) return undefined;
  const { tickets = [] } = (await renewPurchase(exchangedPurchase)) ?? {};
  const held = exchanged.flatMap((old) => {
    return tickets.find((ticket) => isSamePurchase(ticket, old) && !isGivenBack(ticket)) ?? [];
  });
  if (held.length < exchanged.length) return 'exchangedGone';
  // Abroad the places are held without a word about the old ticket, so nobody else says that its terms don't admit it any more.
  return canExchange({ tickets: held }) ? undefined : 'exchangedTooLate';
}

/**
 * Gives the old tickets of an exchange back for the new purchase, and tells why any couldn't be. It can be asked again: what has
 * already gone back stays as it is. Once the service has answered for each, the wallet holds them as they are, and keeps the
 * reason if one is still valid.
 */
export async function giveBackExchanged({
  userId,
  exchanged,
  exchangedPurchase,
  purchases: [newPurchase],
}: PaymentOrder): Promise<readonly unknown[]> {
  // Without its number it would be an ordinary return, with its fee.
  if (!newPurchase || !exchangedPurchase) throw new Error('An exchange needs the numbers of both purchases');
  const reasons: unknown[] = [];
  for (const old of await heldOf(exchangedPurchase, exchanged)) {
    await returnTicket(old, newPurchase).catch((reason) => reasons.push(reason));
  }
  // An answer may be lost, or say nothing, though the ticket has gone back.
  const held = await heldOf(exchangedPurchase, exchanged);
  if (held.length === 0) return [];
  if (!reasons.every(isRefusal)) return reasons;
  await keepExchangeRefusal(userId, exchangedPurchase, errorText(reasons[0]), newPurchase);
  return reasons;
}

/** The old tickets that are still valid, as the service tells it now. */
async function heldOf(
  numbers: PurchaseNumbers,
  exchanged: readonly ExchangedTicket[],
): Promise<readonly ExchangedTicket[]> {
  const { tickets = [] } = (await renewPurchase(numbers).catch(withoutAnswer)) ?? {};
  return exchanged.filter((old) =>
    tickets.some((ticket) => isSamePurchase(ticket, old) && !isGivenBack(ticket)),
  );
}

/** Who couldn't learn how the tickets are has to ask again, even where the question was refused. */
function withoutAnswer(cause: unknown): never {
  throw isRefusal(cause) ? new Error('The old tickets couldn’t be read', { cause }) : cause;
}

/**
 * Whether all that was paid for the old tickets has come back. Whoever returns one elsewhere while the bank decides gets it as an
 * ordinary refund, of which a part is kept.
 */
export function arePaidBack({ exchanged }: PaymentOrder, { tickets }: Pick<TicketGroup, 'tickets'>): boolean {
  // Of a refund that is still looked at, nobody knows the sum.
  const old = tickets.filter(
    (ticket) => isReturned(ticket) && exchanged.some((one) => isSamePurchase(ticket, one)),
  );
  return sumOf(old.map(({ refund }) => refund)).gross >= expectedRefund(old, tickets, 0).paid;
}
