import { setAppState } from '#core/app-state';
import { useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { MessagePage } from '#design/frame/message-page';
import { logOut } from './login/log-out';
import { removalText } from './removal-text';

function leave(): void {
  setAppState({ accountRemovedShown: true });
}

/** Tells travellers that their account is being removed: once, until they log in or start the app again. */
export function AccountRemovedPage() {
  const account = useSession(({ account }) => account) ?? undefined;
  return (
    <MessagePage text={removalText(account)}>
      <Button onPress={leave}>{t('ok')}</Button>
      <Button variant="secondary" onPress={logOut}>
        {t('logOut')}
      </Button>
    </MessagePage>
  );
}
