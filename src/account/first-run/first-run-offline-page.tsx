import { exitApplication } from '#core/app-state';
import { checkConnectivity } from '#core/gateway/connectivity';
import { useGatewayState } from '#core/gateway/gateway-state';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { MessagePage } from '#design/frame/message-page';

/** The first run needs the network: there is nothing yet that could be shown without. It goes on by itself when there is one. */
export function FirstRunOfflinePage() {
  const hasInternet = useGatewayState(({ connection }) => connection !== 'noInternet');
  return (
    <MessagePage text={t(hasInternet ? 'firstRunNoAnswer' : 'firstRunOffline')}>
      <Button onPress={checkConnectivity}>{t('tryAgain')}</Button>
      <Button variant="quiet" onPress={exitApplication}>
        {t('quit')}
      </Button>
    </MessagePage>
  );
}
