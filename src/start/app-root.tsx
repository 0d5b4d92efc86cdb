import { memo, useEffect, useLayoutEffect, useState } from 'react';
import { OfflinePage } from '#account/offline-page';
import { exitApplication, setAppState, useAppState } from '#core/app-state';
import { appVersion } from '#core/environment';
import { errorText } from '#core/gateway/error-text';
import { isOffline, useGatewayState } from '#core/gateway/gateway-state';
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
import {
  BlockingMessagePage,
  ClosedPage,
  FailurePage,
  HaltedPage,
  tellOfGate,
  UpgradePage,
} from './message-pages';
import { ScreenStack } from './screen-stack';
import { SplashProgress } from './splash-progress';

/** The whole app. It is drawn anew with all that it holds when its texts change. */
export function AppRoot() {
  const { language } = useTranslations();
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
      <ScreenStack page={route}>
        <MainPage route={route} />
      </ScreenStack>
      <Notices />
    </FailureBoundary>
  );
}

/**
 * The route that is shown. It changes with whatever it depends on, while screens opened above it stay. From somebody who has
 * begun to do something on a page, a gate that closes only then doesn't take it: it tells them, and waits for the next page.
 */
function useRoute(): Route {
  const { initialized, accountRemovedShown, locked, continueOffline, termsAccepted } = useAppState();
  const offline = useGatewayState(isOffline);
  const { appStop, minimumVersion } = useConfiguration(({ configuration }) => configuration);
  const accountRemoved = useSession(({ account }) => account?.toRemove ?? false);
  const place = useNavigation((navigation) => navigation.place);
  const flags = {
    starting: !initialized,
    accountRemoved: accountRemoved && !accountRemovedShown,
    halted: appStop,
    upgradeRequired: isNewer(minimumVersion, appVersion),
    locked,
    online: !offline,
    continueOffline,
    termsAccepted,
  };
  const gate = chooseRoute(flags, place);
  const passed = chooseRoute({ ...flags, halted: false, upgradeRequired: false, online: true }, place);
  const [begun, setBegun] = useState<Route>();
  const route = begun === passed ? passed : gate;
  useEffect(() => {
    const begin = () => setBegun(route);
    addEventListener('click', begin, true);
    addEventListener('keydown', begin, true);
    return () => {
      removeEventListener('click', begin, true);
      removeEventListener('keydown', begin, true);
    };
  }, [route]);
  useEffect(() => {
    if (route !== gate) tellOfGate(gate);
  }, [route, gate]);
  return route;
}

/** Is drawn anew only for another route or other texts, whatever else the start finds out. */
const MainPage = memo(function MainPage({ route }: { route: Route }) {
  useTranslations(({ edition }) => edition);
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
      return <OfflinePage />;
    case '/first-run':
      return <Room name="FirstRunPage" />;
    case '/buy':
      return <Room name="BuyPage" />;
    case '/account':
      return <Room name="MenuScreen" />;
    case '/login':
      return <Room name="LoginPage" />;
    case '/travel-profiles':
      return <Room name="TravelProfilesPage" />;
    case '/tickets':
      return <Room name="WalletPage" />;
    case '/mgastrel':
      return <Room name="CateringPage" />;
    case '/ticket-hunters':
      return <Room name="TicketHuntersPage" />;
  }
});

function leaveLock(unlocked = false): void {
  if (unlocked) {
    setAppState({ locked: false });
    goTo('/buy');
  } else exitApplication();
}
