import { isRefusal } from '#core/gateway/api-error';
import { errorText } from '#core/gateway/error-text';
import { isGivenBack } from '#records/tickets/ticket';
import { isSamePurchase, type PurchaseNumbers } from '#records/tickets/ticket-group';
import { keepExchangeRefusal } from '#store/ticket-store';
import { renewPurchase } from '#tickets/update/renew-purchase';
import type { ExchangedTicket, PurchaseOrder } from '../purchase/purchase-state';
import { returnTicket } from '../returns/return-ticket';

/**
 * Gives the old tickets of an exchange back for the new purchase, and tells why any couldn't be. It can be asked again: what has
 * already gone back stays as it is. Once the service has answered for each, the wallet holds them as they are, and keeps the
 * reason if one is still valid.
 */
export async function finishExchange({
  userId,
  exchanged,
  exchangedPurchase,
  purchases: [newPurchase],
}: PurchaseOrder): Promise<readonly unknown[]> {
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
