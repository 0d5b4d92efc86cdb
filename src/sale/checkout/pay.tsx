import { t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { openOperatorWindow } from '#platform/payment-operator';
import { confirmFreeOrder, type PaymentWish, payOrder } from '../payment/begin-payment';
import { deviceClock as clock } from '../payment/clock';
import { endOf } from '../payment/next-state';
import type { PaymentEnd, PaymentOrder } from '../payment/payment-state';
import { attemptsAt, mayBeCharged } from '../payment/stored-payments';
import { resumePayment } from '../payment/unfinished-payments';
import { waysToPay } from '../payment/ways-to-pay';
import { endText } from './end-text';
import { PaymentProgress } from './payment-progress';
import { endForTraveller } from './settle-in-background';

/** The payments that are under way, by their order. */
const running = new Map<string, Promise<PaymentEnd | undefined>>();

/**
 * Pays an order and gives how that ended; nothing where the traveller would rather not pay after all. It is asked for right at
 * the tap, as the operator's page can only be opened then. The app is covered meanwhile. A second call for the same tickets
 * joins the first. Where nothing could be begun, it rejects: for want of a network, say.
 */
export function pay(order: PaymentOrder, wish: PaymentWish): Promise<PaymentEnd | undefined> {
  return joined(order, async () => {
    if (mayBeCharged(order) && !(await askBeforeSecond())) return undefined;
    const operator = waysToPay[wish.type].by === 'code' ? undefined : openOperatorWindow(t('pleaseWait'));
    try {
      const followed = await withLoadingOverlay(
        () => payOrder(order, wish, { clock, operator }),
        <PaymentProgress order={order} type={wish.type} />,
      );
      return endForTraveller(followed);
    } finally {
      operator?.close();
    }
  });
}

/** A journey that costs nothing is only confirmed. Rejects where it couldn't be, and can be tried again. */
export function confirmFree(order: PaymentOrder): Promise<PaymentEnd | undefined> {
  return joined(order, async () => {
    const followed = await withLoadingOverlay(
      () => confirmFreeOrder(order, clock),
      <PaymentProgress order={order} type="Unknown" />,
    );
    if (endOf(followed.payment) === 'failed') throw followed.failure;
    return endForTraveller(followed);
  });
}

/** One payment at a time for the same tickets: what has begun before is brought to its end first. */
function joined(
  order: PaymentOrder,
  begin: () => Promise<PaymentEnd | undefined>,
): Promise<PaymentEnd | undefined> {
  const open = attemptsAt(order).find((payment) => !endOf(payment));
  const goOn = async () =>
    open &&
    endForTraveller(
      await withLoadingOverlay(() => resumePayment(open), <PaymentProgress order={order} type={open.type} />),
    );
  const payment = running.get(order.id) ?? (open ? goOn() : begin()).finally(() => running.delete(order.id));
  running.set(order.id, payment);
  return payment;
}

/** The bank may have taken the money by the first code, which nobody has answered. */
function askBeforeSecond(): Promise<boolean> {
  return confirm({
    title: t('payAgainQuestion'),
    text: endText('bankMayHaveBeenAsked'),
    yes: t('pay'),
    no: t('cancel'),
  });
}
