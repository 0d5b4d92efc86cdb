import { session } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import type { Followed } from '#sale/payment/follow-payment';
import { endOf } from '#sale/payment/next-state';
import type { Payment, PaymentEnd, PaymentOrder } from '#sale/payment/payment-state';
import { showOwnNotice } from './own-notice';
import { PaymentProgress } from './payment-progress';
import { settleInBackground } from './settle-in-background';
import { tellEnd } from './tell-end';

interface Covered {
  readonly end: Promise<PaymentEnd>;
  readonly leave: () => void;
}

/** The payments that somebody waits for, by their order. */
const covered = new Map<string, Covered>();

/**
 * Covers the app while a payment runs, and gives how it has ended. Whoever would rather not wait any longer is told of that
 * later, wherever they are by then.
 */
export async function coverPayment(
  order: PaymentOrder,
  type: Payment['type'],
  payment: Promise<Followed>,
): Promise<PaymentEnd | 'left'> {
  const end = payment
    .then((followed) => {
      const ended = endOf(followed.payment) ?? 'unknown';
      // The tickets are downloaded, or the bank is asked once more, whatever the traveller does meanwhile.
      if (ended === 'paid' || ended === 'unknown') void settleInBackground();
      return ended;
    })
    .finally(() => covered.delete(order.id));
  let leave = () => {};
  const left = new Promise<'left'>((resolve) => {
    leave = () => resolve('left');
  });
  covered.set(order.id, { end, leave });
  const answer = await withLoadingOverlay(
    () => Promise.race([end, left]),
    <PaymentProgress order={order} type={type} onLeave={leave} />,
  );
  if (answer === 'left') void tellLater(end, order);
  return answer;
}

async function tellLater(end: Promise<PaymentEnd>, order: PaymentOrder): Promise<void> {
  const takeBack =
    session().userId === order.userId
      ? showOwnNotice(order, { level: 'information', text: t('paymentGoesOn'), duration: 8_000 })
      : undefined;
  // One that fails altogether hasn't begun.
  const ended = await end.catch(() => 'notBegun' as const);
  takeBack?.();
  await tellEnd(ended, order);
}

/** Lets a payment go on by itself whose screen was left, and gives its end. Gives nothing where none runs. */
export function leavePayment(id: string): Promise<PaymentEnd> | undefined {
  const { end, leave } = covered.get(id) ?? {};
  leave?.();
  return end;
}
