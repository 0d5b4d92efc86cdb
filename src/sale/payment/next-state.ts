import type { OperatorAnswer } from '#platform/payment-operator';
import type { PaymentStatus } from './calls/payment-status';
import {
  type Confirming,
  hasLapsed,
  type Paid,
  type PaidTask,
  type Paying,
  type Payment,
  type PaymentEnd,
  type PaymentOrder,
  type Refunding,
  type Registered,
} from './payment-state';
import { type WayToPay, waysToPay } from './ways-to-pay';

export type PaymentEvent =
  /** The app has started anew and found the payment as it was stored. */
  | { readonly kind: 'found' }
  | { readonly kind: 'paymentRegistered'; readonly paymentId: number; readonly at: number }
  | { readonly kind: 'paymentRefused' }
  | { readonly kind: 'pageLeft'; readonly answer: OperatorAnswer; readonly at: number }
  | { readonly kind: 'paymentStatus'; readonly status: PaymentStatus; readonly at: number }
  | { readonly kind: 'ticketsValid' }
  | { readonly kind: 'ticketsNotValid'; readonly at: number }
  | { readonly kind: 'confirmationRefused'; readonly reason: unknown }
  | { readonly kind: 'refunded' }
  | { readonly kind: 'refundRefused' }
  /** The traveller knows that their bank may have been asked. */
  | { readonly kind: 'told' }
  /** A call has got no answer, so nobody knows whether it was carried out. */
  | { readonly kind: 'noAnswer' };

/** How many questions decide once the bank's time is over, and how many refusals before the money goes back. */
const lastQuestions = 3;
const mostRefusals = 3;

export function newPayment(order: PaymentOrder, type: WayToPay, date: number): Paying {
  return { state: 'paying', order, type, date, interrupted: false, cancelled: false, lateQuestions: 0 };
}

/** A journey that costs nothing is confirmed without a payment. */
export function newFreePayment(order: PaymentOrder, date: number): Confirming {
  return confirm({ order, type: 'Unknown', date, interrupted: false }, 0);
}

/** The state of a payment after something has happened. What can't happen in a state changes nothing. */
export function next(payment: Payment, event: PaymentEvent): Payment {
  switch (payment.state) {
    case 'registered':
      return payment;
    case 'paid':
      return event.kind === 'found' && payment.left.length > 0 ? { ...payment, interrupted: true } : payment;
    case 'paying':
      return nextOfPaying(payment, event);
    case 'confirming':
      return nextOfConfirming(payment, event);
    case 'refunding':
      return nextOfRefunding(payment, event);
  }
}

function nextOfPaying(payment: Paying, event: PaymentEvent): Payment {
  const { paymentId, type, since } = payment;
  if (paymentId === undefined) {
    switch (event.kind) {
      case 'paymentRegistered': {
        const registered = { ...payment, paymentId: event.paymentId };
        return waysToPay[type].by === 'code' ? { ...registered, since: event.at } : registered;
      }
      case 'paymentRefused':
        return endWith(payment, 'notBegun');
      case 'pageLeft':
        return endWith(payment, event.answer === 'error' ? 'notBegun' : 'cancelled');
      case 'found':
        // Only a BLIK code can take money by itself: nobody has seen the operator's page yet.
        return waysToPay[type].by === 'code' ? payment : endWith(payment, 'notBegun');
      case 'ticketsValid':
        return paidPayment(payment);
      case 'told':
        return endWith(payment, 'bankMayHaveBeenAsked');
      default:
        return payment;
    }
  }
  switch (event.kind) {
    case 'found':
      return { ...payment, interrupted: true };
    case 'pageLeft':
      return { ...payment, since: event.at, cancelled: event.answer === 'cancel' };
    case 'paymentStatus': {
      if (event.status === 'Paid') return confirm(payment, paymentId);
      // Tickets that have lapsed also end their payment, and what was taken for them goes back.
      if (event.status === 'Reject') {
        return endWith(payment, hasLapsed(payment, event.at) ? 'failed' : 'refused');
      }
      if (event.status === 'Canceled' && payment.cancelled) return endWith(payment, 'cancelled');
      // Nobody knows when the operator's page was left, so its bank has all its time from the first answer on: before, the phone's
      // clock may have been wrong.
      if (since === undefined) return payment.interrupted ? { ...payment, since: event.at } : payment;
      if (event.at < since + waysToPay[type].patience) return payment;
      const lateQuestions = payment.lateQuestions + 1;
      if (lateQuestions < lastQuestions) return { ...payment, lateQuestions };
      return refund(payment, paymentId, 'failed');
    }
    default:
      return payment;
  }
}

function nextOfConfirming(payment: Confirming, event: PaymentEvent): Payment {
  const { paymentId, refusals, mayBeDone } = payment;
  switch (event.kind) {
    case 'ticketsValid':
      return paidPayment(payment);
    case 'confirmationRefused':
      return { ...payment, refusals: refusals + 1, mayBeDone: true };
    case 'noAnswer':
      return mayBeDone ? payment : { ...payment, mayBeDone: true };
    case 'found':
      return { ...payment, interrupted: true, mayBeDone: true };
    case 'ticketsNotValid': {
      const haveLapsed = hasLapsed(payment, event.at);
      if (paymentId === 0 && (refusals > 0 || haveLapsed)) return endWith(payment, 'failed');
      if (refusals >= mostRefusals || haveLapsed) return refund(payment, paymentId, 'refunded');
      return { ...payment, mayBeDone: false };
    }
    default:
      return payment;
  }
}

function nextOfRefunding(payment: Refunding, event: PaymentEvent): Payment {
  switch (event.kind) {
    case 'refunded':
      return endWith(payment, payment.end);
    case 'refundRefused':
      return endWith(payment, 'refundRefused');
    case 'found':
      return { ...payment, interrupted: true };
    default:
      return payment;
  }
}

type Attempt = Pick<Payment, 'order' | 'type' | 'date' | 'interrupted'>;

function attemptOf({ order, type, date, interrupted }: Attempt): Attempt {
  return { order, type, date, interrupted };
}

export function endWith(payment: Attempt, end: PaymentEnd): Registered {
  return { state: 'registered', ...attemptOf(payment), end };
}

function confirm(payment: Attempt, paymentId: number): Confirming {
  return { state: 'confirming', ...attemptOf(payment), paymentId, mayBeDone: false, refusals: 0 };
}

function refund(payment: Attempt, paymentId: number, end: Refunding['end']): Refunding {
  return { state: 'refunding', ...attemptOf(payment), paymentId, end };
}

/** Tickets that are valid, with all that is to be done for them. */
export function paidPayment(payment: Attempt): Paid {
  const { invoice, exchanged } = payment.order;
  const tasks: readonly (PaidTask | false)[] = [
    'download',
    'documents',
    invoice !== undefined && 'invoices',
    exchanged.length > 0 && 'exchange',
  ];
  return { state: 'paid', ...attemptOf(payment), left: tasks.filter((task) => task !== false), refused: [] };
}

/** What is left to do for paid tickets after a task was done, or turned down. */
export function afterTask(payment: Paid, task: PaidTask, isRefused: boolean): Paid {
  const without = (tasks: readonly PaidTask[]) => tasks.filter((other) => other !== task);
  const refused = without(payment.refused);
  return { ...payment, left: without(payment.left), refused: isRefused ? [...refused, task] : refused };
}

/** How the payment has ended, if it has. */
export function endOf(payment: Payment): PaymentEnd | undefined {
  switch (payment.state) {
    case 'paying':
      return payment.paymentId === undefined ? 'bankMayHaveBeenAsked' : undefined;
    case 'registered':
      return payment.end;
    case 'paid':
      return 'paid';
    default:
      return undefined;
  }
}
