import { setAppState } from '#core/app-state';
import { useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { formatWeekdayDayMonth } from '#core/time/date-texts';
import { Button } from '#design/button';
import { MessagePage } from '#design/frame/message-page';
import { logOut } from './login/log-out';

function leave(): void {
  setAppState({ accountRemovedShown: true });
}

/** Tells travellers that their account is being removed: once, until they log in or start the app again. */
export function AccountRemovedPage() {
  const { email = '', removeStartDate } = useSession(({ account }) => account) ?? {};
  const date = removeStartDate ? formatWeekdayDayMonth(removeStartDate) : '';
  return (
    <MessagePage text={t('accountRemovedAtStartup', { email, date })}>
      <Button onPress={leave}>{t('ok')}</Button>
      <Button variant="secondary" onPress={logOut}>
        {t('logOut')}
      </Button>
    </MessagePage>
  );
}
