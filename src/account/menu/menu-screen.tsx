/*
 * Puts together the account menu: who is signed in, warnings about the connection and the session,
 * the entries, and the section about the app. Its state comes from useMenuState, whose refresh
 * also serves the page's own refreshing. From that state it works out which entries can be used.
 */
import { useEffect } from 'react';
import { useConsents } from '#account/consents/consents';
import { logOut } from '#account/login/log-out';
import { fetchAhead } from '#core/navigation/rooms';
import { useFlag } from '#core/operator/feature-flags';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';
import { IconLink } from '#design/icons/icon-link';
import { AboutSection } from './about/about-section';
import { AccountCard } from './account-card';
import { buildMenuEntries } from './menu-entries';
import { MenuList } from './menu-list';
import { useMenuState } from './menu-state';

/**
 * Rooms that the menu's entries open by these same names, so a room renamed there has to be
 * renamed here.
 */
const likelyNext = [
  'MyDataScreen',
  'TravelProfilesPage',
  'ConsentsScreen',
  'SettingsScreen',
  'TravelHistoryScreen',
] as const;

export function MenuScreen() {
  // The empty dependency list makes this run on mount and not at each render.
  useEffect(() => likelyNext.forEach((name) => void fetchAhead(name)), []);
  // Two of them show these, and would move when the answer comes.
  useConsents();
  const { hasNetwork, isOnline, status, refresh } = useMenuState();
  const hasAccount = isOnline && status === 'signedIn';
  // The hook stands first on purpose: after hasAccount && it would be skipped in some renders,
  // which React forbids.
  const reportsIncidents = useFlag('incidentReportingEnabled') && hasAccount;
  return (
    <Page title={t('myAccount')} footer={<BottomBar />} onRefresh={refresh}>
      <AccountCard status={status} />
      {!isOnline && (
        <MessageBox
          level="warning"
          text={t(hasNetwork ? 'noAnswerLimitedFunctionality' : 'offlineLimitedFunctionality')}
        />
      )}
      {status === 'expired' && (
        <MessageBox level="warning" text={t('tokenProblemSessionExpired')}>
          <IconLink onPress={logOut}>{t('logOut')}</IconLink>
        </MessageBox>
      )}
      <MenuList entries={buildMenuEntries({ reportsIncidents })} hasAccount={hasAccount} />
      <AboutSection />
    </Page>
  );
}
