import { exitApplication, setAppState } from '#core/app-state';
import { checkConnectivity } from '#core/gateway/connectivity';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { MessagePage } from '#design/frame/message-page';

async function tryAgain(): Promise<void> {
  setAppState({ online: await checkConnectivity() });
}

/** The first run needs the network: there is nothing yet that could be shown without. */
export function FirstRunOfflinePage() {
  return (
    <MessagePage text={t('firstRunOffline')}>
      <Button onPress={tryAgain}>{t('tryAgain')}</Button>
      <Button variant="quiet" onPress={exitApplication}>
        {t('quit')}
      </Button>
    </MessagePage>
  );
}
