import { t } from '../core/texts/translations';
import { BottomBar } from '../design/bottom-bar';
import { Page } from '../design/page';

export function ComingSoonPage() {
  return (
    <Page title={t('appName')} footer={<BottomBar />}>
      <p>{t('comingSoon')}</p>
    </Page>
  );
}
