import { openDialog } from '#core/navigation/screens';
import { hotline } from '#core/operator/hotline';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';
import { showNotice } from '#design/feedback/notices';
import type { PaymentEnd } from '../purchase/purchase-state';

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

/** What asks for something else than another try has to be read. */
export async function tellEnd(end: Exclude<PaymentEnd, 'paid'>): Promise<void> {
  const text = endText(end);
  if (!isOver(end) && end !== 'bankMayHaveBeenAsked') {
    showNotice({ level: 'error', text });
    return;
  }
  await openDialog<void>((answer) => (
    <Dialog
      title={t('payment')}
      onClose={answer}
      isDismissable={false}
      actions={<Button onPress={() => answer()}>{t('ok')}</Button>}
    >
      <p>{text}</p>
    </Dialog>
  ));
}
