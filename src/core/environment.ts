const gatewayUrl: string = import.meta.env.VITE_GATEWAY_URL;

export const appVersion = '3.0.17+737';

/** The deployment that this build talks to. Every value is a setting: see `.env`. */
export const environment = {
  name: import.meta.env.VITE_ENVIRONMENT,
  gatewayUrl,
  wbUrl: `${gatewayUrl}/wb`,
  zlmUrl: `${gatewayUrl}/zlm`,
  /** The operator's web site: its address as lists from there write it, and the one that works. */
  site: { shortAddress: import.meta.env.VITE_SITE_SHORT_ADDRESS, address: import.meta.env.VITE_SITE_ADDRESS },
  /** Where the services of the carriages have their pictures. */
  seatMapPictures: import.meta.env.VITE_SEAT_MAP_PICTURES_ADDRESS,
  /** The operator's pages, with `{language}` in the place of the language: see `operator-page.ts`. */
  pages: {
    statutoryDiscounts: import.meta.env.VITE_STATUTORY_DISCOUNTS_PAGE,
    family: import.meta.env.VITE_FAMILY_TICKET_PAGE,
    bigFamily: import.meta.env.VITE_BIG_FAMILY_CARD_PAGE,
    group: import.meta.env.VITE_GROUP_TICKET_PAGE,
    priceList: import.meta.env.VITE_PRICE_LIST_PAGE,
    rulesAbroad: import.meta.env.VITE_RULES_ABROAD_PAGE,
    tariff: import.meta.env.VITE_TARIFF_PAGE,
    accessibilityStatement: import.meta.env.VITE_ACCESSIBILITY_STATEMENT_PAGE,
    travelHelp: import.meta.env.VITE_TRAVEL_HELP_PAGE,
    signLanguage: import.meta.env.VITE_SIGN_LANGUAGE_PAGE,
    ticketNumbers: import.meta.env.VITE_TICKET_NUMBERS_PAGE,
    ecoProgramme: import.meta.env.VITE_ECO_PROGRAMME_PAGE,
    webShopLogin: import.meta.env.VITE_WEB_SHOP_LOGIN_PAGE,
  },
  /** How the services' texts write the address of the eco programme's page. */
  ecoProgrammeShortAddress: import.meta.env.VITE_ECO_PROGRAMME_SHORT_ADDRESS,
  hotline: { current: import.meta.env.VITE_HOTLINE, former: import.meta.env.VITE_FORMER_HOTLINE },
  /** The app's cash-register number at the operator's sale system. */
  deviceNumber: Number(import.meta.env.VITE_DEVICE_NUMBER),
  /** The operator's number at the payment operator. */
  merchantId: Number(import.meta.env.VITE_MERCHANT_ID),
  /** The payment operator's pages: {token} stands for a payment. */
  paymentPage: import.meta.env.VITE_PAYMENT_PAGE,
  walletPage: import.meta.env.VITE_WALLET_PAGE,
  clientCredential: import.meta.env.VITE_CLIENT_CREDENTIAL,
  apiKeysCipher: { key: import.meta.env.VITE_API_KEYS_AES_KEY, iv: import.meta.env.VITE_API_KEYS_AES_IV },
  /** Accounts that see features before their start date. */
  testAccounts: import.meta.env.VITE_TEST_ACCOUNTS.split(',').filter((address) => address !== ''),
  storeUrl: import.meta.env.VITE_STORE_URL,
  errorReportsUrl: import.meta.env.VITE_ERROR_REPORTS_URL,
  analyticsUrl: import.meta.env.VITE_ANALYTICS_URL,
  /** How many changes a searched connection may have at most, and how many stations a traveller can name on the way. */
  maxChanges: 3,
  /** How many days before a journey its ticket can be bought. */
  salePeriodDays: 30,
} as const;
