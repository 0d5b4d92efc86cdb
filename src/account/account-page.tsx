import { checkConnectivity } from '#core/gateway/connectivity';
import { openRoom } from '#core/navigation/rooms';
import { useQuery } from '#core/queries';
import { logException } from '#core/reports/log';
import { refreshUserSession } from '#core/session/session';
import { session, sessionStatus, useSession } from '#core/session/session-store';
import { isRefreshTokenActive } from '#core/session/user-tokens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';
import { logOut } from './login/log-out';

/** Looks whether the gateway can be reached, and renews a session that it still knows. */
async function checkSession(): Promise<boolean> {
  const online = await checkConnectivity();
  if (online && sessionStatus(session()) === 'expired') {
    const isActive = await isRefreshTokenActive(session().refreshToken);
    if (isActive) await refreshUserSession().catch(logException);
  }
  return online;
}

const connectionKey = 'accountConnection';

export function AccountPage() {
  const { data: online = true } = useQuery({
    queryKey: [connectionKey],
    queryFn: checkSession,
    staleTime: 0,
    // Without a way to the gateway, until there is one.
    refetchInterval: ({ state }) => state.data === false && 5_000,
  });
  const status = useSession(sessionStatus);
  const account = useSession((state) => state.account);
  const name = [account?.firstName, account?.lastName].join(' ').trim() || (account?.email ?? '');

  return (
    <Page title={t('myAccount')} footer={<BottomBar />}>
      {!online && <p>{t('offlineLimitedFunctionality')}</p>}
      {status === 'signedIn' && <p>{t('signedInAs', { name })}</p>}
      {status === 'expired' && <p>{t('tokenExpired')}</p>}
      {status === 'signedOut' && <p>{t('notSignedIn')}</p>}
      {status !== 'signedIn' && <Button onPress={() => openRoom('LoginScreen', {})}>{t('loginBtn')}</Button>}
      {status !== 'signedOut' && (
        <>
          <Button variant="secondary" onPress={() => openRoom('PinSetUpScreen', {})}>
            {t('setUpPin')}
          </Button>
          <Button variant="quiet" onPress={logOut}>
            {t('logOut')}
          </Button>
        </>
      )}
    </Page>
  );
}
