import type { OperatorAnswer } from '#platform/payment-operator';
import type { PaymentStatus } from './calls/payment-status';
import type {
  Confirming,
  Paid,
  Paying,
  PaymentEnd,
  PaymentType,
  Purchase,
  PurchaseOrder,
  PurchaseTask,
  Refunding,
  Registered,
} from './purchase-state';

export type PurchaseEvent =
  /** The app has started anew and found the purchase as it was stored. */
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

/** How long a bank may take, in milliseconds. With BLIK, the traveller first has to find its app. */
const patience: Readonly<Record<PaymentType, number>> = {
  P24WebView: 25_000,
  GooglePay: 25_000,
  ApplePay: 25_000,
  Blik: 145_000,
  Card: 25_000,
  Unknown: 25_000,
};

/** How many questions decide once that time is over, and how many refusals before the money goes back. */
const lastQuestions = 3;
const mostRefusals = 3;

export function beginPayment(order: PurchaseOrder, type: PaymentType, date: number): Paying {
  return { state: 'paying', order, type, date, interrupted: false, cancelled: false, lateQuestions: 0 };
}

/** A journey that costs nothing is confirmed without a payment. */
export function beginFree(order: PurchaseOrder, date: number): Confirming {
  return confirm({ order, type: 'Unknown', date, interrupted: false }, 0);
}

/** The state of a purchase after something has happened. What can't happen in a state changes nothing. */
export function next(purchase: Purchase, event: PurchaseEvent): Purchase {
  switch (purchase.state) {
    case 'registered':
      return purchase;
    case 'paid':
      return event.kind === 'found' && purchase.left.length > 0
        ? { ...purchase, interrupted: true }
        : purchase;
    case 'paying':
      return nextOfPaying(purchase, event);
    case 'confirming':
      return nextOfConfirming(purchase, event);
    case 'refunding':
      return nextOfRefunding(purchase, event);
  }
}

function nextOfPaying(purchase: Paying, event: PurchaseEvent): Purchase {
  const { paymentId, type, date, since = date } = purchase;
  if (paymentId === undefined) {
    switch (event.kind) {
      case 'paymentRegistered': {
        const registered = { ...purchase, paymentId: event.paymentId };
        return type === 'Blik' ? { ...registered, since: event.at } : registered;
      }
      case 'paymentRefused':
        return endWith(purchase, 'failed');
      case 'pageLeft':
        return endWith(purchase, event.answer === 'cancel' ? 'cancelled' : 'failed');
      case 'found':
        // Only a BLIK code can take money by itself: nobody has seen the operator's page yet.
        return type === 'Blik' ? purchase : endWith(purchase, 'failed');
      case 'told':
        return endWith(purchase, 'bankMayHaveBeenAsked');
      default:
        return purchase;
    }
  }
  switch (event.kind) {
    case 'found':
      return { ...purchase, interrupted: true, since };
    case 'pageLeft':
      return { ...purchase, since: event.at, cancelled: event.answer === 'cancel' };
    case 'paymentStatus': {
      if (event.status === 'Paid') return confirm(purchase, paymentId);
      // Tickets that have lapsed also end their payment, and what was taken for them goes back.
      if (event.status === 'Reject') {
        return endWith(purchase, event.at > purchase.order.deadline ? 'failed' : 'refused');
      }
      if (event.status === 'Canceled' && purchase.cancelled) return endWith(purchase, 'cancelled');
      // Nobody waits for the bank of a traveller who has turned back.
      const isTimeUp = purchase.cancelled || event.at >= since + patience[type];
      if (purchase.since === undefined || !isTimeUp) return purchase;
      const lateQuestions = purchase.lateQuestions + 1;
      if (lateQuestions < lastQuestions) return { ...purchase, lateQuestions };
      return refund(purchase, paymentId, purchase.cancelled ? 'cancelled' : 'failed');
    }
    default:
      return purchase;
  }
}

function nextOfConfirming(purchase: Confirming, event: PurchaseEvent): Purchase {
  const { paymentId, refusals, mayBeDone } = purchase;
  switch (event.kind) {
    case 'ticketsValid':
      return paidPurchase(purchase);
    case 'confirmationRefused':
      return { ...purchase, refusals: refusals + 1, mayBeDone: true };
    case 'noAnswer':
      return mayBeDone ? purchase : { ...purchase, mayBeDone: true };
    case 'found':
      return { ...purchase, interrupted: true, mayBeDone: true };
    case 'ticketsNotValid': {
      const haveLapsed = event.at > purchase.order.deadline;
      if (paymentId === 0 && (refusals > 0 || haveLapsed)) return endWith(purchase, 'failed');
      if (refusals >= mostRefusals || haveLapsed) return refund(purchase, paymentId, 'refunded');
      return { ...purchase, mayBeDone: false };
    }
    default:
      return purchase;
  }
}

function nextOfRefunding(purchase: Refunding, event: PurchaseEvent): Purchase {
  switch (event.kind) {
    case 'refunded':
      return endWith(purchase, purchase.end);
    case 'refundRefused':
      // Nothing was taken from who has cancelled: their money was only asked for to be safe.
      return endWith(purchase, purchase.end === 'cancelled' ? 'cancelled' : 'refundRefused');
    case 'found':
      return { ...purchase, interrupted: true };
    default:
      return purchase;
  }
}

type Attempt = Pick<Purchase, 'order' | 'type' | 'date' | 'interrupted'>;

function attemptOf({ order, type, date, interrupted }: Attempt): Attempt {
  return { order, type, date, interrupted };
}

export function endWith(purchase: Attempt, end: PaymentEnd): Registered {
  return { state: 'registered', ...attemptOf(purchase), end };
}

function confirm(purchase: Attempt, paymentId: number): Confirming {
  return { state: 'confirming', ...attemptOf(purchase), paymentId, mayBeDone: false, refusals: 0 };
}

function refund(purchase: Attempt, paymentId: number, end: Refunding['end']): Refunding {
  return { state: 'refunding', ...attemptOf(purchase), paymentId, end };
}

/** Tickets that are valid, with all that is to be done for them. */
export function paidPurchase(purchase: Attempt): Paid {
  const { invoice, exchanged } = purchase.order;
  const tasks: readonly (PurchaseTask | false)[] = [
    'download',
    'documents',
    invoice !== undefined && 'invoices',
    exchanged.length > 0 && 'exchange',
  ];
  return { state: 'paid', ...attemptOf(purchase), left: tasks.filter((task) => task !== false), refused: [] };
}

/** What is left to do for paid tickets after a task was done, or turned down. */
export function afterTask(purchase: Paid, task: PurchaseTask, isRefused: boolean): Paid {
  const without = (tasks: readonly PurchaseTask[]) => tasks.filter((other) => other !== task);
  const refused = without(purchase.refused);
  return { ...purchase, left: without(purchase.left), refused: isRefused ? [...refused, task] : refused };
}

/** How the payment has ended, if it has. */
export function endOf(purchase: Purchase): PaymentEnd | undefined {
  switch (purchase.state) {
    case 'paying':
      return purchase.paymentId === undefined ? 'bankMayHaveBeenAsked' : undefined;
    case 'registered':
      return purchase.end;
    case 'paid':
      return 'paid';
    default:
      return undefined;
  }
}
