import { useEffect } from 'react';
import { type Answer, openDialog } from '#core/navigation/screens';
import { hotline } from '#core/operator/hotline';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { DialogFrame } from '#design/feedback/dialog-frame';
import { showNotice } from '#design/feedback/notices';
import { endOf } from '../payment/next-state';
import type { PaymentEnd, PaymentOrder } from '../payment/payment-state';
import { usePayments } from '../payment/stored-payments';

/** What a traveller is told of a payment that hasn't brought them their tickets. */
export function endText(end: Exclude<PaymentEnd, 'paid'>): string {
  switch (end) {
    case 'refused':
      return t('paymentRefused');
    case 'cancelled':
      return t('paymentCancelled');
    case 'failed':
      return `${t('errPayment')} ${t('errPaymentRefund')}`;
    case 'expired':
      return t('errTransactionStatusExpired');
    case 'exchangedGone':
    case 'exchangedTooLate':
      return t(end);
    case 'refunded':
      return `${t('errPaymentConfirm')} ${t('errPaymentRefund')}`;
    case 'refundRefused':
      return `${t('errPaymentConfirm')} ${t('errPaymentContact', { phone: hotline() })}`;
    case 'unknown':
      return t('paymentUnknown');
    case 'bankMayHaveBeenAsked':
      return `${t('paymentMayHaveBeenTaken')} ${t('errPaymentContact', { phone: hotline() })}`;
  }
}

/** Whether the traveller can't do anything more about it: the tickets can't be had, or it isn't known yet whether they are paid. */
export function isOver(end: PaymentEnd): boolean {
  return ['refunded', 'refundRefused', 'unknown'].includes(end);
}

/** Tells how a payment has ended to somebody who isn't on its screen. What asks for something else than another try has to be read. */
export async function tellEnd(end: PaymentEnd, order: PaymentOrder): Promise<void> {
  if (end === 'paid') {
    // What follows it waits for its turn.
    showNotice({ level: 'information', text: t('paymentSettled'), duration: 8_000 });
    return;
  }
  if (!isOver(end) && end !== 'bankMayHaveBeenAsked') {
    showNotice({ level: 'error', text: endText(end) });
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
      title={t('payment')}
      onClose={answer}
      isDismissable={false}
      actions={<Button onPress={() => answer()}>{t('ok')}</Button>}
    >
      <p>{endText(end)}</p>
    </DialogFrame>
  );
}
