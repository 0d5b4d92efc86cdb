import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';

interface Props {
  title?: string;
  answer?: Answer<never>;
}

/** Stands in for a main place, or for a screen that is opened from one. */
export function ComingSoonPage({ title = t('appName'), answer }: Props) {
  return (
    <Page title={title} onBack={answer && (() => answer())} footer={<BottomBar />}>
      <p>{t('comingSoon')}</p>
    </Page>
  );
}
