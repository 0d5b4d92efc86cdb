/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly VITE_ENVIRONMENT: string;
  readonly VITE_GATEWAY_URL: string;
  readonly VITE_SITE_SHORT_ADDRESS: string;
  readonly VITE_SEAT_MAP_PICTURES_ADDRESS: string;
  readonly VITE_SITE_ADDRESS: string;
  readonly VITE_STATUTORY_DISCOUNTS_PAGE: string;
  readonly VITE_FAMILY_TICKET_PAGE: string;
  readonly VITE_BIG_FAMILY_CARD_PAGE: string;
  readonly VITE_GROUP_TICKET_PAGE: string;
  readonly VITE_PRICE_LIST_PAGE: string;
  readonly VITE_RULES_ABROAD_PAGE: string;
  readonly VITE_TARIFF_PAGE: string;
  readonly VITE_ACCESSIBILITY_STATEMENT_PAGE: string;
  readonly VITE_TRAVEL_HELP_PAGE: string;
  readonly VITE_SIGN_LANGUAGE_PAGE: string;
  readonly VITE_TICKET_NUMBERS_PAGE: string;
  readonly VITE_ECO_PROGRAMME_PAGE: string;
  readonly VITE_ECO_PROGRAMME_SHORT_ADDRESS: string;
  readonly VITE_WEB_SHOP_LOGIN_PAGE: string;
  readonly VITE_HOTLINE: string;
  readonly VITE_FORMER_HOTLINE: string;
  readonly VITE_CLIENT_CREDENTIAL: string;
  readonly VITE_API_KEYS_AES_KEY: string;
  readonly VITE_API_KEYS_AES_IV: string;
  readonly VITE_DEVICE_NUMBER: string;
  readonly VITE_MERCHANT_ID: string;
  readonly VITE_PAYMENT_PAGE: string;
  readonly VITE_WALLET_PAGE: string;
  readonly VITE_TEST_ACCOUNTS: string;
  readonly VITE_STORE_URL: string;
  readonly VITE_ERROR_REPORTS_URL: string;
  readonly VITE_ANALYTICS_URL: string;
}
