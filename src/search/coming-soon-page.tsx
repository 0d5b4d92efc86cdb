import { t } from '#core/texts/translations';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';

export function ComingSoonPage() {
  return (
    <Page title={t('appName')} footer={<BottomBar />}>
      <p>{t('comingSoon')}</p>
    </Page>
  );
}
