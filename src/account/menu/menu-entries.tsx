/*
 * Builds the entries of the account menu as plain data, which a list then draws as buttons.
 * Nothing opens until an entry's open is called, and the screens and operator pages are made only
 * then. Entries for the traveller's own data go through openOwnScreen, the crew report through
 * openScreenWhile with the wallet of that moment, and the rest through openScreen, openRoom or a
 * web page. The entry for terms and prices leads to a second, shorter list made of the same kind
 * of entries.
 */
import { openTerms } from '#account/open-terms';
import { openOwnScreen, openScreenWhile } from '#core/navigation/own-screen';
import { openRoom, Room } from '#core/navigation/rooms';
import { type Answer, openScreen } from '#core/navigation/screens';
import { operatorPage } from '#core/operator/operator-page';
import { walletOfNow } from '#core/session/session-store';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { openWebPage } from '#design/frame/web-page';
import type { IconName } from '#design/icons/icons';
import { openOutside } from '#platform/open-outside';
import { ContactScreen } from './contact-screen';
import { LicencesScreen } from './licences/licences-screen';
import { SubmenuScreen } from './submenu-screen';

/**
 * The title doubles as the React key in MenuList, so it has to be unique within a list.
 */
export interface MenuEntry {
  readonly title: string;
  readonly description?: string;
  /** Marks what people come for. */
  readonly icon?: IconName;
  /** Whether it rests while nobody is signed in or the gateway can't be reached. */
  readonly needsAccount?: boolean;
  /**
   * Called straight from the button's click. The result is ignored, which is why functions with
   * different results fit here.
   */
  readonly open: () => unknown;
}

/** The account menu from top to bottom. */
export function buildMenuEntries({ reportsIncidents }: { reportsIncidents: boolean }): readonly MenuEntry[] {
  // Titles are translated while the list is built, so it has to be built again to appear in
  // another language. The order here is the order on the screen.
  return [
    {
      title: t('myData'),
      icon: 'person',
      needsAccount: true,
      open: () => openOwnScreen<never>((answer) => <Room name="MyDataScreen" answer={answer} />),
    },
    {
      title: t('paymentProfiles'),
      icon: 'star',
      needsAccount: true,
      open: () => openOwnScreen<never>((answer) => <Room name="TravelProfilesPage" answer={answer} />),
    },
    {
      title: t('consentGranted'),
      icon: 'check',
      needsAccount: true,
      open: () => openOwnScreen<never>((answer) => <Room name="ConsentsScreen" answer={answer} />),
    },
    { title: t('settings'), icon: 'gear', open: () => openRoom('SettingsScreen', {}) },
    {
      title: t('invoicesAndTravelHistory'),
      icon: 'invoice',
      needsAccount: true,
      open: () => openOwnScreen<never>((answer) => <Room name="TravelHistoryScreen" answer={answer} />),
    },
    {
      title: t('regulationsAndPriceList'),
      open: () => openScreen<never>((answer) => <TermsAndPrices answer={answer} />),
    },
    webPage('availabilityDeclaration', 'accessibilityStatement'),
    {
      title: t('carbonFootprint'),
      needsAccount: true,
      open: () => openOwnScreen<never>((answer) => <Room name="CarbonFootprintScreen" answer={answer} />),
    },
    { title: t('contact'), open: () => openScreen<never>((answer) => <ContactScreen answer={answer} />) },
    { title: t('licenses'), open: () => openScreen<never>((answer) => <LicencesScreen answer={answer} />) },
    ...(reportsIncidents ? [crewReport()] : []),
    {
      title: t('oznFormMenu'),
      description: t('oznFormMenuSubtitle'),
      open: () => openOutside(operatorPage('travelHelp')),
    },
    {
      title: t('signLanguageTranslatorFromMenu'),
      open: () => openOutside(operatorPage('signLanguage')),
    },
  ];
}

/**
 * Stands in the menu only if reportsIncidents is true. Otherwise an empty array is spread in its
 * place, which leaves no gap.
 */
function crewReport(): MenuEntry {
  return {
    title: t('incidentReportingTitle'),
    needsAccount: true,
    // What somebody is writing outlives their session, and needs none to be sent.
    open: () =>
      openScreenWhile<never>(walletOfNow(), (answer) => <Room name="CrewReportScreen" answer={answer} />),
  };
}

/**
 * Makes an entry that shows an operator page inside the app. The type of page is taken from
 * operatorPage itself, so a name that it doesn't accept fails to compile.
 */
function webPage(key: TextKey, page: Parameters<typeof operatorPage>[0]): MenuEntry {
  const title = t(key);
  // The same title names the entry and the page, and the address is looked up when the entry is
  // pressed.
  return { title, open: () => openWebPage({ title, address: operatorPage(page) }) };
}

function TermsAndPrices({ answer }: { answer: Answer<never> }) {
  // Neither entry sets needsAccount. SubmenuScreen passes no hasAccount to its list, so an entry
  // that did would stay disabled here.
  const entries = [{ title: t('regulations'), open: openTerms }, webPage('priceList', 'priceList')];
  return <SubmenuScreen title={t('regulationsAndPriceList')} entries={entries} answer={answer} />;
}
