import { room, roomWithTexts } from './core/navigation/room';
import { loadRoomTexts } from './core/texts/translations';

/** The screens that the core or other features open. */
export const rooms = {
  FirstRunPage: room('FirstRunPage', () => import('./account/first-run/first-run-page')),
  FirstRunOfflinePage: room(
    'FirstRunOfflinePage',
    () => import('./account/first-run/first-run-offline-page'),
  ),
  AccountRemovedPage: room('AccountRemovedPage', () => import('./account/account-removed-page')),
  LoginPage: room('LoginPage', () => import('./account/login/login-page')),
  LoginScreen: room('LoginScreen', () => import('./account/login/login-screen')),
  RegistrationScreen: roomWithTexts(
    'RegistrationScreen',
    () => import('./account/registration/registration-screen'),
  ),
  PinEntryScreen: room('PinEntryScreen', () => import('./account/pin/pin-entry-screen')),
  PinSetUpScreen: room('PinSetUpScreen', () => import('./account/pin/pin-set-up-screen')),
  MenuScreen: roomWithTexts('MenuScreen', () => import('./account/menu/menu-screen')),
  MyDataScreen: roomWithTexts('MyDataScreen', () => import('./account/my-data/my-data-screen')),
  SettingsScreen: roomWithTexts('SettingsScreen', () => import('./account/settings/settings-screen')),
  ConsentsScreen: roomWithTexts('ConsentsScreen', () => import('./account/consents/consents-screen')),
  TravelProfilesPage: roomWithTexts(
    'TravelProfilesPage',
    () => import('./account/travel-profiles/travel-profiles-page'),
  ),
  BuyPage: room('BuyPage', () => import('./search/buy-page')),
  ResultsScreen: room('ResultsScreen', () => import('./search/results/results-screen')),
  CompositionScreen: roomWithTexts(
    'CompositionScreen',
    () => import('./journey/composition/composition-screen'),
  ),
  SeatMapScreen: roomWithTexts('SeatMapScreen', () => import('./seatmap/seat-map-screen')),
  InvoicesScreen: roomWithTexts('InvoicesScreen', () => import('./sale/invoices/invoices-screen')),
  InvoiceRequestScreen: roomWithTexts(
    'InvoiceRequestScreen',
    () => import('./sale/invoices/invoice-request-screen'),
  ),
  ProfileEditorScreen: roomWithTexts(
    'ProfileEditorScreen',
    () => import('./account/travel-profiles/profile-editor-screen'),
  ),
  PassengersScreen: roomWithTexts('PassengersScreen', () => import('./journey/passengers/passengers-screen')),
  WalletPage: roomWithTexts('WalletPage', () => import('./wallet/lists/wallet-page')),
  TicketScreen: roomWithTexts('TicketScreen', () => import('./wallet/ticket/ticket-screen')),
  TravelHistoryScreen: roomWithTexts(
    'TravelHistoryScreen',
    () => import('./wallet/lists/travel-history-screen'),
  ),
  DocumentScreen: roomWithTexts('DocumentScreen', () => import('./wallet/documents/document-screen')),
  SeasonKindsScreen: roomWithTexts('SeasonKindsScreen', () => import('./season/form/season-kinds-screen')),
  CateringPage: roomWithTexts('CateringPage', () => import('./catering/catering-page')),
  OrderBanner: roomWithTexts('OrderBanner', () => import('./catering/banner/order-banner')),
  CarbonFootprintScreen: roomWithTexts(
    'CarbonFootprintScreen',
    () => import('./extras/carbon-footprint/carbon-footprint-screen'),
  ),
  CrewReportScreen: roomWithTexts(
    'CrewReportScreen',
    () => import('./extras/crew-report/crew-report-screen'),
  ),
  TicketHuntersPage: roomWithTexts(
    'TicketHuntersPage',
    () => import('./search/ticket-hunters/ticket-hunters-page'),
  ),
};

export type Rooms = typeof rooms;

/** What leads through several screens of one feature. */
export const roads = {
  buyJourney: () => import('./sale/buy-journey').then((module) => module.buyJourney),
  openForm: () => import('./search/form/open-form').then((module) => module.openForm),
  giveBack: () => import('./sale/returns/give-back').then((module) => module.giveBack),
  addOfficeTicket: () =>
    import('./season/ticket-office/add-office-ticket').then((module) => module.addOfficeTicket),
  exchangeTickets: () => import('./sale/exchange/exchange-tickets').then((module) => module.exchangeTickets),
  offerSeat: async () => {
    const [module] = await Promise.all([import('./season/reservation/offer-seat'), loadRoomTexts()]);
    return module.offerSeat;
  },
  searchSeat: async () => {
    const [module] = await Promise.all([import('./season/reservation/search-seat'), loadRoomTexts()]);
    return module.searchSeat;
  },
  settleUnfinished: () =>
    import('./sale/checkout/settle-unfinished').then((module) => module.settleUnfinished),
};

export type Roads = typeof roads;
