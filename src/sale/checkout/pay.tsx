import { t } from '#core/texts/translations';
import { gatewayClock as clock } from '#core/time/clock';
import { confirm } from '#design/feedback/confirm';
import { openOperatorWindow } from '#platform/payment-operator';
import { confirmFreeOrder, type PaymentWish, payOrder } from '#sale/payment/begin-payment';
import { endOf } from '#sale/payment/next-state';
import type { PaymentEnd, PaymentOrder } from '#sale/payment/payment-state';
import { attemptsAt, mayBeCharged } from '#sale/payment/stored-payments';
import { resumePayment } from '#sale/payment/unfinished-payments';
import { waysToPay } from '#sale/payment/ways-to-pay';
import { coverPayment } from './cover-payment';
import { endText } from './end-text';

/** How it has ended, or that the traveller would rather not wait for that; nothing where they'd rather not pay. */
type Answer = PaymentEnd | 'left' | undefined;

/** What is under way, by the order. */
const running = new Map<string, Promise<Answer>>();

/**
 * Pays an order and gives how that ended. It is asked for right at the tap, as the operator's page can only be opened then. A
 * second call for the same tickets joins the first. Where nothing could be begun, it rejects: for want of a network, say.
 */
export function pay(order: PaymentOrder, wish: PaymentWish): Promise<Answer> {
  return joined(order, async () => {
    if (mayBeCharged(order) && !(await askBeforeSecond(order))) return undefined;
    const { by } = waysToPay[wish.type];
    const operator = by === 'code' ? undefined : openOperatorWindow(t('pleaseWait'));
    // The app can't make room for a wallet, as nothing is stored yet that a new start could go on with.
    if (by === 'wallet' && !operator?.isOpen) return 'windowBlocked';
    const payment = payOrder(order, wish, { clock, operator }).finally(() => operator?.close());
    return coverPayment(order, wish.type, payment);
  });
}

/** A journey that costs nothing is only confirmed. Rejects where it couldn't be, and can be tried again. */
export function confirmFree(order: PaymentOrder): Promise<Answer> {
  return joined(order, async () => {
    const confirmed = confirmFreeOrder(order, clock).then((followed) => {
      if (endOf(followed.payment) === 'failed') throw followed.failure;
      return followed;
    });
    return coverPayment(order, 'Unknown', confirmed);
  });
}

/** One payment at a time for the same tickets: what has begun before is brought to its end first. */
function joined(order: PaymentOrder, begin: () => Promise<Answer>): Promise<Answer> {
  const open = attemptsAt(order).find((payment) => !endOf(payment));
  const goOn = () => (open ? coverPayment(order, open.type, resumePayment(open)) : begin());
  const payment = running.get(order.id) ?? goOn().finally(() => running.delete(order.id));
  running.set(order.id, payment);
  return payment;
}

/** The bank may have taken the money by the first code, which nobody has answered. */
function askBeforeSecond({ isSeason }: PaymentOrder): Promise<boolean> {
  return confirm({
    title: t('payAgainQuestion'),
    text: endText('bankMayHaveBeenAsked', { isSeason }),
    yes: t('pay'),
    no: t('cancel'),
  });
}
