import { t } from '#core/texts/translations';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';

/** All tickets of the traveller. */
export function WalletPage() {
  return (
    <Page title={t('ticket')} footer={<BottomBar />}>
      {null}
    </Page>
  );
}
