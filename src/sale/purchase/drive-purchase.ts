import { useAppState } from '#core/app-state';
import { isRefusal } from '#core/gateway/api-error';
import { logException } from '#core/reports/log';
import { session } from '#core/session/session-store';
import { fetchPaymentStatus, type PaymentStatus } from './calls/payment-status';
import { confirmSale, fetchTicketsState, returnPayment } from './calls/sale-calls';
import type { Clock } from './clock';
import { endOf, next, type PurchaseEvent } from './next-state';
import type { Paying, Purchase, PurchaseOrder } from './purchase-state';
import { keepPurchase } from './stored-purchases';

/** Between two questions to the bank, in milliseconds, and between two attempts at anything else. */
export const bankPause = 5_000;
export const pause = 2_000;

/** After so many calls in a row without an answer, the traveller is let go. */
const mostSilences = 3;

export interface Driven {
  readonly purchase: Purchase;
  /** What has gone wrong last. */
  readonly failure?: unknown;
}

/** Does what a purchase asks for until its payment has ended, or until nobody answers any more. */
export async function drivePurchase(begun: Purchase, clock: Clock): Promise<Driven> {
  let purchase = begun;
  let failure: unknown;
  for (let silences = 0; !endOf(purchase); ) {
    let event: PurchaseEvent;
    try {
      event = await act(purchase, clock);
      // That a call wasn't carried out is no answer to it.
      if (event.kind !== 'ticketsNotValid') silences = 0;
    } catch (error) {
      logException(error);
      failure = error;
      silences = isOwner(purchase.order) ? silences + 1 : mostSilences;
      event = { kind: 'noAnswer' };
    }
    if (event.kind === 'confirmationRefused') failure = event.reason;
    purchase = await happen(purchase, event);
    if (silences === mostSilences) break;
    await clock.wait(pauseAfter(event, purchase));
  }
  return { purchase, failure };
}

/** Takes a purchase to its next state, and stores that before anything else is done for it. */
export async function happen(purchase: Purchase, event: PurchaseEvent): Promise<Purchase> {
  const after = next(purchase, event);
  if (after !== purchase) await keepPurchase(after);
  return after;
}

/** Another account can't go on with a purchase, and no window that another one has taken the app from. */
export function assertOwner(order: PurchaseOrder): void {
  if (!isOwner(order)) throw new Error('The purchase has to wait');
}

function isOwner({ userId }: PurchaseOrder): boolean {
  return session().userId === userId && !useAppState.getState().failure;
}

/** Makes the call that the state is about. Rejects when it has no answer. */
export async function act(purchase: Purchase, clock: Clock): Promise<PurchaseEvent> {
  assertOwner(purchase.order);
  switch (purchase.state) {
    case 'paying':
      return askBank(purchase, clock);
    case 'confirming':
      if (purchase.mayBeDone) {
        const tickets = await fetchTicketsState(purchase.order);
        return tickets === 'paid' ? { kind: 'ticketsValid' } : { kind: 'ticketsNotValid', at: clock.now() };
      }
      return confirmSale(purchase).then(
        () => ({ kind: 'ticketsValid' }),
        (reason) => ({ kind: 'confirmationRefused', reason: refusalIn(reason) }),
      );
    case 'refunding':
      return returnPayment(purchase).then(
        () => ({ kind: 'refunded' }),
        (reason) => ({ kind: 'refundRefused', reason: refusalIn(reason) }),
      );
    default:
      throw new Error(`Nothing to do for a purchase that is ${purchase.state}`);
  }
}

/** Asks how the payment stands. A refused question has no news. */
async function askBank({ paymentId = 0 }: Paying, clock: Clock): Promise<PurchaseEvent> {
  const status = await fetchPaymentStatus(paymentId).catch((error): PaymentStatus => {
    refusalIn(error);
    return 'Unknown';
  });
  return { kind: 'paymentStatus', status, at: clock.now() };
}

function refusalIn(error: unknown): unknown {
  if (isRefusal(error)) return error;
  throw error;
}

function pauseAfter(event: PurchaseEvent, purchase: Purchase): number {
  switch (event.kind) {
    case 'noAnswer':
      return bankPause;
    case 'paymentStatus':
      if (purchase.state !== 'paying') return 0;
      return purchase.lateQuestions > 0 ? pause : bankPause;
    case 'ticketsNotValid':
      return purchase.state === 'confirming' && purchase.refusals > 0 ? pause : 0;
    default:
      return 0;
  }
}
