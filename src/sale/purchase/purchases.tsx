import { t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { openOperatorWindow } from '#platform/payment-operator';
import { endText } from '../payment/tell-end';
import { deviceClock as clock } from './clock';
import { endOfDriven, goOnWith } from './go-on';
import { endOf } from './next-state';
import { confirmFreeOrder, payOrder } from './pay-order';
import { PaymentProgress } from './payment-progress';
import type { PaymentEnd, PurchaseOrder } from './purchase-state';
import type { Payment } from './start-payment';
import { usePurchases } from './stored-purchases';

/** The payments that are under way, by their order. */
const running = new Map<string, Promise<PaymentEnd | undefined>>();

/**
 * Pays an order and gives how that ended; nothing where the traveller would rather not pay after all. It is asked for right at
 * the tap, as the operator's page can only be opened then. The app is covered meanwhile. A second call for the same tickets
 * joins the first. Where nothing could be begun, it rejects: for want of a network, say.
 */
export function pay(order: PurchaseOrder, payment: Payment): Promise<PaymentEnd | undefined> {
  return joined(order, async () => {
    const mayBePaid = attemptsAt(order).some((purchase) => endOf(purchase) === 'bankMayHaveBeenAsked');
    if (mayBePaid && !(await askBeforeSecond())) return undefined;
    const operator = payment.type === 'Blik' ? undefined : openOperatorWindow(t('pleaseWait'));
    try {
      const driven = await withLoadingOverlay(
        () => payOrder(order, payment, { clock, operator }),
        <PaymentProgress order={order} type={payment.type} />,
      );
      return endOfDriven(driven);
    } finally {
      operator?.close();
    }
  });
}

/** A journey that costs nothing is only confirmed. Rejects where it couldn't be, and can be tried again. */
export function confirmFree(order: PurchaseOrder): Promise<PaymentEnd | undefined> {
  return joined(order, async () => {
    const driven = await withLoadingOverlay(
      () => confirmFreeOrder(order, clock),
      <PaymentProgress order={order} type="Unknown" />,
    );
    if (endOf(driven.purchase) === 'failed') throw driven.failure;
    return endOfDriven(driven);
  });
}

/** One payment at a time for the same tickets: what has begun before is brought to its end first. */
function joined(
  order: PurchaseOrder,
  begin: () => Promise<PaymentEnd | undefined>,
): Promise<PaymentEnd | undefined> {
  const open = attemptsAt(order).find((purchase) => !endOf(purchase));
  const goOn = async () =>
    open &&
    endOfDriven(
      await withLoadingOverlay(() => goOnWith(open), <PaymentProgress order={order} type={open.type} />),
    );
  const payment = running.get(order.id) ?? (open ? goOn() : begin()).finally(() => running.delete(order.id));
  running.set(order.id, payment);
  return payment;
}

function attemptsAt({ id }: PurchaseOrder) {
  return usePurchases.getState().purchases.filter(({ order }) => order.id === id);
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

/**
 * Whether money may still be taken for one of these tickets, or has been. Their places mustn't be given up then, even if the
 * traveller leaves.
 */
export function isBeingPaid(transactionNos: readonly number[]): boolean {
  return usePurchases
    .getState()
    .purchases.some(
      ({ state, order }) =>
        state !== 'registered' &&
        order.purchases.some((transactionNo) => transactionNos.includes(transactionNo)),
    );
}
