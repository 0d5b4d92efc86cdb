/** The deployment that this build talks to. Every value is a setting: see `.env`. */
const settings = import.meta.env;

const gatewayUrl: string = settings.VITE_GATEWAY_URL;

export const appVersion = '3.0.17+737';

export const environment = {
  name: settings.VITE_ENVIRONMENT,
  gatewayUrl,
  wbUrl: `${gatewayUrl}/wb`,
  zlmUrl: `${gatewayUrl}/zlm`,
  /** The operator's web site: its address as lists from there write it, and the one that works. */
  site: { shortAddress: settings.VITE_SITE_SHORT_ADDRESS, address: settings.VITE_SITE_ADDRESS },
  /** The operator's pages, with `{language}` in the place of the language: see `operator-page.ts`. */
  pages: {
    statutoryDiscounts: settings.VITE_STATUTORY_DISCOUNTS_PAGE,
    family: settings.VITE_FAMILY_TICKET_PAGE,
    bigFamily: settings.VITE_BIG_FAMILY_CARD_PAGE,
    group: settings.VITE_GROUP_TICKET_PAGE,
    priceList: settings.VITE_PRICE_LIST_PAGE,
    tariff: settings.VITE_TARIFF_PAGE,
    accessibilityStatement: settings.VITE_ACCESSIBILITY_STATEMENT_PAGE,
    travelHelp: settings.VITE_TRAVEL_HELP_PAGE,
    signLanguage: settings.VITE_SIGN_LANGUAGE_PAGE,
    webShopLogin: settings.VITE_WEB_SHOP_LOGIN_PAGE,
  },
  hotline: { current: settings.VITE_HOTLINE, former: settings.VITE_FORMER_HOTLINE },
  /** The app's cash-register number at the operator's sale system. */
  deviceNumber: Number(settings.VITE_DEVICE_NUMBER),
  /** The operator's number at the payment operator. */
  merchantId: Number(settings.VITE_MERCHANT_ID),
  applePayMerchantId: settings.VITE_APPLE_PAY_MERCHANT_ID,
  clientCredential: settings.VITE_CLIENT_CREDENTIAL,
  apiKeysCipher: { key: settings.VITE_API_KEYS_AES_KEY, iv: settings.VITE_API_KEYS_AES_IV },
  /** Accounts that see features before their start date. */
  testAccounts: settings.VITE_TEST_ACCOUNTS.split(',').filter((address) => address !== ''),
  storeUrl: settings.VITE_STORE_URL,
  errorReportsUrl: settings.VITE_ERROR_REPORTS_URL,
  analyticsUrl: settings.VITE_ANALYTICS_URL,
  /** How many changes a searched connection may have at most, and how many stations a traveller can name on the way. */
  maxChanges: 3,
  /** How many days before a journey its ticket can be bought. */
  salePeriodDays: 30,
} as const;
