import { useEffect } from 'react';
import { type Answer, openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { DialogFrame } from '#design/feedback/dialog-frame';
import { showNotice } from '#design/feedback/notices';
import { endOf } from '../payment/next-state';
import type { PaymentEnd, PaymentOrder } from '../payment/payment-state';
import { mayBeCharged, usePayments } from '../payment/stored-payments';
import { endText, isOver } from './end-text';

/** Tells how a payment has ended to somebody who isn't on its screen. What asks for something else than another try has to be read. */
export async function tellEnd(end: PaymentEnd, order: PaymentOrder): Promise<void> {
  if (end === 'paid') {
    // What follows it waits for its turn.
    showNotice({ level: 'information', text: t('paymentSettled'), duration: 8_000, isAboutApp: true });
    return;
  }
  if (!isOver(end) && end !== 'bankMayHaveBeenAsked') {
    showNotice({
      level: 'error',
      text: textFor(end, order),
      isAboutApp: true,
    });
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
      <p>{textFor(end, order)}</p>
    </DialogFrame>
  );
}

function textFor(end: Exclude<PaymentEnd, 'paid'>, order: PaymentOrder): string {
  const left = order.exchangedPurchase ? 'exchange' : 'purchase';
  return endText(end, { mayBeCharged: mayBeCharged(order), left });
}
