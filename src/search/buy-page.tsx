import { useUpdateOffer } from '../core/operator/update-offer';
import { t } from '../core/texts/translations';
import { BottomBar } from '../design/bottom-bar';
import { Page } from '../design/page';
import { useTimeZoneWarning } from './time-zone-warning';

/** Where the purchase begins. */
export function BuyPage() {
  useTimeZoneWarning();
  useUpdateOffer();
  return (
    <Page title={t('buyTicket')} footer={<BottomBar />}>
      <p>{t('comingSoon')}</p>
    </Page>
  );
}
