import { useAppState } from '#core/app-state';
import { isRefusal } from '#core/gateway/api-error';
import { logException } from '#core/reports/log';
import { session } from '#core/session/session-store';
import type { Clock } from '#core/time/clock';
import { fetchPaymentStatus, type PaymentStatus } from './calls/payment-status';
import { confirmSale, fetchTicketsState, returnPayment } from './calls/sale-calls';
import { endOf, next, type PaymentEvent } from './next-state';
import type { Paying, Payment, PaymentOrder } from './payment-state';
import { storeIfPossible } from './stored-payments';

/** Between two questions to the bank, in milliseconds, and between two attempts at anything else. */
export const bankPause = 5_000;
export const pause = 2_000;

/** After so many calls in a row without an answer, the traveller is let go. */
const mostSilences = 3;

export interface Followed {
  readonly payment: Payment;
  /** What has gone wrong last. */
  readonly failure?: unknown;
}

/** Makes the calls that a payment asks for until it has ended, or until nobody answers any more. */
export async function followPayment(begun: Payment, clock: Clock): Promise<Followed> {
  let payment = begun;
  let failure: unknown;
  for (let silences = 0; !endOf(payment); ) {
    let event: PaymentEvent;
    try {
      event = await makeNextCall(payment, clock);
      // That a call wasn't carried out is no answer to it.
      if (event.kind !== 'ticketsNotValid') silences = 0;
    } catch (error) {
      logException(error);
      failure = error;
      silences = isOwner(payment.order) ? silences + 1 : mostSilences;
      event = { kind: 'noAnswer' };
    }
    if (event.kind === 'confirmationRefused') failure = event.reason;
    payment = await takeFurther(payment, event);
    if (silences === mostSilences) break;
    await clock.wait(pauseAfter(event, payment));
  }
  return { payment, failure };
}

/** Takes a payment to its next state, and stores that before anything else is done for it. */
export async function takeFurther(payment: Payment, event: PaymentEvent): Promise<Payment> {
  const after = next(payment, event);
  if (after !== payment) await storeIfPossible(after);
  return after;
}

/** Another account can't go on with a payment, and no window that another one has taken the app from. */
export function assertOwner(order: PaymentOrder): void {
  if (!isOwner(order)) throw new Error('The payment has to wait');
}

/** Whether this window may still go on for whoever has made an order. */
export function isOwner({ userId }: PaymentOrder): boolean {
  return session().userId === userId && !useAppState.getState().failure;
}

/** Makes the call that the state is about. Rejects when it has no answer. */
export async function makeNextCall(payment: Payment, clock: Clock): Promise<PaymentEvent> {
  assertOwner(payment.order);
  switch (payment.state) {
    case 'paying':
      return askBank(payment, clock);
    case 'confirming':
      if (payment.mayBeDone) {
        const tickets = await fetchTicketsState(payment.order);
        return tickets === 'paid' ? { kind: 'ticketsValid' } : { kind: 'ticketsNotValid', at: clock.now() };
      }
      return confirmSale(payment).then(
        () => ({ kind: 'ticketsValid' }),
        (reason) => ({ kind: 'confirmationRefused', reason: refusalIn(reason) }),
      );
    case 'refunding':
      return returnPayment(payment).then(
        () => ({ kind: 'refunded' }),
        (reason) => ({ kind: 'refundRefused', reason: refusalIn(reason) }),
      );
    default:
      throw new Error(`Nothing to do for a payment that is ${payment.state}`);
  }
}

/** Asks how the payment stands. A refused question has no news. */
async function askBank({ paymentId = 0 }: Paying, clock: Clock): Promise<PaymentEvent> {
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

function pauseAfter(event: PaymentEvent, payment: Payment): number {
  switch (event.kind) {
    case 'noAnswer':
      return bankPause;
    case 'paymentStatus':
      if (payment.state !== 'paying') return 0;
      return payment.lateQuestions > 0 ? pause : bankPause;
    case 'ticketsNotValid':
      return payment.state === 'confirming' && payment.refusals > 0 ? pause : 0;
    default:
      return 0;
  }
}
