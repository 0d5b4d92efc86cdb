import * as v from 'valibot';
import { hasDoneNothing } from '#core/gateway/api-error';
import { postSale } from '#core/gateway/sale-api';
import { plainDiscountCode } from '#records/offers/sale-discount';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseKey, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { findTicketGroup } from '#store/ticket-store';
import { changePurchase } from '#tickets/update/outdated';

/** What shall be different on a ticket. */
export type TravellerChange = { readonly name: string } | { readonly discountCode: number };

/**
 * Puts another name or discount on a ticket. Where the call had no answer, the ticket that is then read tells what has become of
 * it. Nobody knows yet when that can't be read either: it is out of date until then.
 */
export async function changeTraveller(
  ticket: Ticket,
  purchase: TicketGroup,
  change: TravellerChange,
): Promise<'done' | 'unknown'> {
  const request = {
    metoda: 'zmienDanePodroznego',
    transakcjaNr: ticket.transactionNo,
    podroznyNazwa: 'name' in change ? change.name : null,
    znizkaKod: 'discountCode' in change ? change.discountCode : null,
  } as const;
  const numbers = purchaseNumbers(purchase);
  let isSent = false;
  const send = () => {
    isSent = true;
    return postSale(request, v.object({}));
  };
  try {
    await changePurchase(numbers, 'name', send);
    return 'done';
  } catch (failure) {
    const stored = await findTicketGroup(purchase.userId, numbers);
    const now = stored?.tickets.find((other) => purchaseKey(other) === purchaseKey(ticket));
    if (now && !stored?.outdated && isChanged(now, change)) return 'done';
    // It may be out of date by an earlier change, which says nothing of one that wasn't sent.
    if (isSent && stored?.outdated && !hasDoneNothing(failure)) return 'unknown';
    throw failure;
  }
}

function isChanged({ travelerName, travelers }: Ticket, change: TravellerChange): boolean {
  if ('name' in change) return travelerName === change.name;
  const wanted = plainDiscountCode(change.discountCode);
  return travelers.some(({ discountCode }) => plainDiscountCode(discountCode) === wanted);
}
