import { useEffect } from 'react';
import { setAppState } from '#core/app-state';
import { useGatewayState } from '#core/gateway/gateway-state';
import { fetchAhead } from '#core/navigation/rooms';
import { goTo } from '#core/navigation/screens';
import { currentWalletUserId, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { MessagePage } from '#design/frame/message-page';

function continueOffline(): void {
  setAppState({ continueOffline: true });
  goTo(currentWalletUserId() === 0 ? '/buy' : '/tickets');
}

/** Comes with the app's first script, so that nobody who has to show a ticket waits for it. */
export function OfflinePage() {
  const hasInternet = useGatewayState(({ connection }) => connection !== 'noInternet');
  const hasTickets = useSession(currentWalletUserId) !== 0;
  useEffect(() => {
    if (hasTickets) void fetchAhead('WalletPage');
  }, [hasTickets]);
  return (
    <MessagePage text={t(hasInternet ? 'appNoAnswerText' : 'appOfflineText')}>
      <Button onPress={continueOffline}>{t(hasTickets ? 'tickets2' : 'ok')}</Button>
    </MessagePage>
  );
}
