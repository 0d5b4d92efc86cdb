import { formatPrice } from '#core/format-price';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import picture from '/assets/img/ilustracje/onboarding_Bilet.svg';

interface Props {
  /** What was to be paid, in grosze. */
  amount: number;
  answer: Answer<true>;
}

/** Tells of a payment that the app was closed in. Answers true when the traveller wants to know how it ended. */
export function UnfinishedPaymentScreen({ amount, answer }: Props) {
  return (
    <Page
      title={t('unfinishedPayment')}
      footer={
        <ActionBar>
          <Button onPress={() => answer(true)}>{t('ok')}</Button>
        </ActionBar>
      }
    >
      <EmptyState picture={picture} title={formatPrice(amount)} text={t('unfinishedPaymentMessage')} />
    </Page>
  );
}
