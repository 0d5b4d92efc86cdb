import { useEffect } from 'react';
import { formatPrice } from '#core/format-price';
import { type Answer, openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { DialogFrame } from '#design/feedback/dialog-frame';
import { showNotice } from '#design/feedback/notices';
import { endOf } from '#sale/payment/next-state';
import { amountOfOrder, type PaymentEnd, type PaymentOrder } from '#sale/payment/payment-state';
import { isOvertaken, mayBeCharged, usePayments } from '#sale/payment/stored-payments';
import { endText, isOver } from './end-text';

/** Tells how a payment has ended to somebody who isn't on its screen. What asks for something else than another try has to be read. */
export async function tellEnd(end: PaymentEnd, order: PaymentOrder): Promise<void> {
  const about = { title: titleFor(order), isAboutApp: true };
  if (end === 'paid') {
    // What follows it waits for its turn.
    showNotice({ ...about, level: 'information', text: t('paymentSettled'), duration: 8_000 });
    return;
  }
  if (!isOver(end) && end !== 'bankMayHaveBeenAsked') {
    showNotice({ ...about, level: 'error', text: textFor(end, order) });
    return;
  }
  await openDialog<void>((answer) => <EndDialog end={end} order={order} answer={answer} />);
}

interface Props {
  end: Exclude<PaymentEnd, 'paid'>;
  order: PaymentOrder;
  answer: Answer<void>;
}

/** Closes by itself once more is known than it says. Its code comes with the sale, as it has to open without a network. */
function EndDialog({ end, order, answer }: Props) {
  const isOutdated = usePayments(({ payments }) => {
    const payment = payments.findLast((other) => other.order.id === order.id);
    return end === 'unknown' && payment !== undefined && endOf(payment) !== undefined;
  });
  useEffect(() => {
    if (isOutdated) answer();
  }, [isOutdated, answer]);
  return (
    <DialogFrame
      title={titleFor(order) || t('payment')}
      onClose={answer}
      isDismissable={false}
      actions={<Button onPress={() => answer()}>{t('ok')}</Button>}
    >
      <p>{textFor(end, order)}</p>
    </DialogFrame>
  );
}

/** Whoever has paid for something else since mustn't take one for the other. */
function titleFor(order: PaymentOrder): string {
  return isOvertaken(order) ? t('earlierPayment', { amount: formatPrice(amountOfOrder(order)) }) : '';
}

function textFor(end: Exclude<PaymentEnd, 'paid'>, order: PaymentOrder): string {
  const left = order.exchangedPurchase ? 'exchange' : 'purchase';
  return endText(end, { mayBeCharged: mayBeCharged(order), left, isSeason: order.isSeason });
}
