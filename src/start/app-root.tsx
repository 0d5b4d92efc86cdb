import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import { exitApplication, setAppState, useAppState } from '#core/app-state';
import { appVersion } from '#core/environment';
import { errorText } from '#core/gateway/error-text';
import { isOnline, useGatewayState } from '#core/gateway/gateway-state';
import { Room } from '#core/navigation/rooms';
import { goTo, useNavigation } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { isNewer } from '#core/operator/version';
import { logLine } from '#core/reports/log';
import { useSession } from '#core/session/session-store';
import { useTranslations } from '#core/texts/translations';
import { Notices } from '#design/feedback/notices';
import { chooseRoute, type Route } from './choose-route';
import { FailureBoundary } from './failure-boundary';
import { BlockingMessagePage, ClosedPage, FailurePage, HaltedPage, UpgradePage } from './message-pages';
import { ScreenStack } from './screen-stack';
import { SplashProgress } from './splash-progress';

/** The whole app. It is drawn anew with all that it holds when its texts change. */
export function AppRoot() {
  const language = useTranslations((translations) => translations.texts && translations.language);
  const { failure, closed } = useAppState();
  const stoppedBy = useGatewayState((gateway) => gateway.stoppedBy);
  const route = useRoute();
  const starting = route === '/splash' && !failure;
  useLayoutEffect(() => {
    document.documentElement.lang = language;
  }, [language]);
  useLayoutEffect(() => {
    document.getElementById('splash')?.toggleAttribute('hidden', !starting);
  }, [starting]);
  useEffect(() => logLine(`ROUTE: ${route}`), [route]);

  if (closed) return <ClosedPage />;
  if (failure) return <FailurePage failure={failure} />;
  if (stoppedBy) return <BlockingMessagePage message={errorText(stoppedBy)} />;
  return (
    <FailureBoundary>
      <ScreenStack>{pageOf(route)}</ScreenStack>
      <Notices />
    </FailureBoundary>
  );
}

/** The route that is shown. It changes with whatever it depends on, while screens opened above it stay. */
function useRoute(): Route {
  const { initialized, accountRemovedShown, locked, continueOffline, termsAccepted } = useAppState();
  const online = useGatewayState(isOnline);
  const { appStop, minimumVersion } = useConfiguration(({ configuration }) => configuration);
  const accountRemoved = useSession(({ account }) => account?.toRemove ?? false);
  const place = useNavigation((navigation) => navigation.place);
  const flags = {
    starting: !initialized,
    accountRemoved: accountRemoved && !accountRemovedShown,
    halted: appStop,
    upgradeRequired: isNewer(minimumVersion, appVersion),
    locked,
    online,
    continueOffline,
    termsAccepted,
  };
  return chooseRoute(flags, place);
}

function pageOf(route: Route): ReactNode {
  switch (route) {
    case '/splash':
      return <SplashProgress />;
    case '/account-removed':
      return <Room name="AccountRemovedPage" />;
    case '/halted':
      return <HaltedPage />;
    case '/upgrade':
      return <UpgradePage />;
    case '/require-pin':
      return <Room name="PinEntryScreen" answer={leaveLock} />;
    case '/first-run-offline':
      return <Room name="FirstRunOfflinePage" />;
    case '/offline':
      return <Room name="OfflinePage" />;
    case '/first-run':
      return <Room name="FirstRunPage" />;
    case '/buy':
      return <Room name="BuyPage" />;
    case '/account':
      return <Room name="AccountPage" />;
    case '/login':
      return <Room name="LoginPage" />;
    case '/tickets':
    case '/mgastrel':
    case '/travel-profiles':
    case '/ticket-hunters':
      return <Room name="ComingSoonPage" />;
  }
}

function leaveLock(unlocked = false): void {
  if (unlocked) {
    setAppState({ locked: false });
    goTo('/buy');
  } else exitApplication();
}
