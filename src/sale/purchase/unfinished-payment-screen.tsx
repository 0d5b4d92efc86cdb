import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';

/** Tells of a payment that the app was closed in. Answers true when the traveller wants to know how it ended. */
export function UnfinishedPaymentScreen({ answer }: { answer: Answer<true> }) {
  return (
    <Page
      title={t('unfinishedPayment')}
      footer={
        <ActionBar>
          <Button onPress={() => answer(true)}>{t('ok')}</Button>
        </ActionBar>
      }
    >
      <p>{t('unfinishedPaymentMessage')}</p>
    </Page>
  );
}
