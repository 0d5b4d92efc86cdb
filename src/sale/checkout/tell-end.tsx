import { useEffect } from 'react';
import { formatPrice } from '#core/format-price';
import { type Answer, openDialog } from '#core/navigation/screens';
import { currentWalletUserId, session, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { DialogFrame } from '#design/feedback/dialog-frame';
import { endOf } from '#sale/payment/next-state';
import { amountOfOrder, isFree, type PaymentEnd, type PaymentOrder } from '#sale/payment/payment-state';
import { isOvertaken, mayBeCharged, usePayments } from '#sale/payment/stored-payments';
import { endText, isOver } from './end-text';
import { showOwnNotice } from './own-notice';

/** Whose session has ended is asked to log in for these. */
const needLogin: readonly PaymentEnd[] = ['paid', 'unknown', 'bankMayHaveBeenAsked', 'notBegun'];

/**
 * Tells how a payment has ended to somebody who isn't on its screen, and gives whether they know it now. What asks for something
 * else than another try has to be read.
 */
export async function tellEnd(end: PaymentEnd, order: PaymentOrder): Promise<boolean> {
  const isTheirs = currentWalletUserId() === order.userId;
  if (!isTheirs || (session().userId === 0 && needLogin.includes(end))) return false;
  const title = titleFor(order);
  if (end === 'paid') {
    const text = t(isFree(order) ? 'reservationConfirmed' : 'paymentSettled');
    // What follows it waits for its turn.
    showOwnNotice(order, { title, level: 'information', text, duration: 8_000 });
    return true;
  }
  if (!isOver(end) && end !== 'bankMayHaveBeenAsked') {
    showOwnNotice(order, { title, level: 'error', text: textFor(end, order) });
    return true;
  }
  const isRead = await openDialog<true>((answer) => <EndDialog end={end} order={order} answer={answer} />);
  return isRead ?? false;
}

interface Props {
  end: Exclude<PaymentEnd, 'paid'>;
  order: PaymentOrder;
  answer: Answer<true>;
}

/**
 * Closes by itself once more is known than it says, or somebody else uses the phone. Its code comes with the sale, as it has to
 * open without a network.
 */
function EndDialog({ end, order, answer }: Props) {
  const isOutdated = usePayments(({ payments }) => {
    const payment = payments.findLast((other) => other.order.id === order.id);
    return end === 'unknown' && payment !== undefined && endOf(payment) !== undefined;
  });
  const isTheirs = useSession((session) => currentWalletUserId(session) === order.userId);
  useEffect(() => {
    if (isOutdated || !isTheirs) answer();
  }, [isOutdated, isTheirs, answer]);
  return (
    <DialogFrame
      title={titleFor(order) || t(isFree(order) ? 'reservation' : 'payment')}
      onClose={() => answer()}
      isDismissable={false}
      actions={<Button onPress={() => answer(true)}>{t('ok')}</Button>}
    >
      <p>{textFor(end, order)}</p>
    </DialogFrame>
  );
}

/** Whoever has paid for something else since mustn't take one for the other. */
function titleFor(order: PaymentOrder): string {
  if (!isOvertaken(order)) return '';
  return isFree(order)
    ? t('earlierReservation')
    : t('earlierPayment', { amount: formatPrice(amountOfOrder(order)) });
}

function textFor(end: Exclude<PaymentEnd, 'paid'>, order: PaymentOrder): string {
  if (isFree(order) && (end === 'unknown' || end === 'failed')) {
    return t(end === 'unknown' ? 'reservationUnknown' : 'reservationFailed');
  }
  const left = order.exchangedPurchase ? 'exchange' : 'purchase';
  return endText(end, { mayBeCharged: mayBeCharged(order), left, isSeason: order.isSeason });
}
