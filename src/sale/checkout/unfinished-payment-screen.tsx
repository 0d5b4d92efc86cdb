import { formatPrice } from '#core/format-price';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { amountOfOrder, isFree, type PaymentOrder } from '#sale/payment/payment-state';
import picture from '/assets/img/ilustracje/onboarding_Bilet.svg';

interface Props {
  order: PaymentOrder;
  answer: Answer<true>;
}

/** Tells of a payment that had to wait for its traveller. Answers true when they want to know how it ended. */
export function UnfinishedPaymentScreen({ order, answer }: Props) {
  const isReservation = isFree(order);
  return (
    <Page
      title={t(isReservation ? 'unfinishedReservation' : 'unfinishedPayment')}
      footer={
        <ActionBar>
          <Button onPress={() => answer(true)}>{t('ok')}</Button>
        </ActionBar>
      }
    >
      <EmptyState
        picture={picture}
        title={isReservation ? '' : formatPrice(amountOfOrder(order))}
        text={t(isReservation ? 'unfinishedReservationMessage' : 'unfinishedPaymentMessage')}
      />
    </Page>
  );
}
