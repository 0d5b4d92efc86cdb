import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Page } from '#design/frame/page';

interface Props {
  answer: Answer<never>;
}

/** All purchases, the newest first, with their invoices. */
export function TravelHistoryScreen({ answer }: Props) {
  return (
    <Page title={t('invoicesAndTravelHistory')} onBack={() => answer()}>
      {null}
    </Page>
  );
}
