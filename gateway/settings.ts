import { existsSync, readFileSync } from 'node:fs';
import { parseEnv } from 'node:util';
import * as v from 'valibot';

const bytes16 = v.pipe(
  v.string(),
  v.regex(/^[0-9a-f]{32}$/i, 'must be 32 hexadecimal digits'),
  v.transform((digits) => Buffer.from(digits, 'hex')),
);

const yesOrNo = v.pipe(
  v.picklist(['yes', 'no']),
  v.transform((answer) => answer === 'yes'),
);

const seconds = v.pipe(v.string(), v.toNumber(), v.minValue(0));

const settings = v.pipe(
  v.object({
    PORT: v.optional(v.pipe(v.string(), v.toNumber(), v.integer()), '8080'),
    VITE_GATEWAY_URL: v.string(),
    VITE_WALLET_PAGE: v.string(),
    VITE_ERROR_REPORTS_URL: v.string(),
    VITE_ANALYTICS_URL: v.string(),
    VITE_CLIENT_CREDENTIAL: v.pipe(v.string(), v.includes(':')),
    VITE_API_KEYS_AES_KEY: bytes16,
    VITE_API_KEYS_AES_IV: bytes16,
    VITE_MERCHANT_ID: v.string(),
    STAND_IN_TOKEN_SECRET: v.pipe(v.string(), v.nonEmpty()),
    STAND_IN_TICKETS: yesOrNo,
    STAND_IN_NIGHT_BREAK: yesOrNo,
    STAND_IN_HOLDING_SECONDS: v.pipe(v.string(), v.toNumber(), v.minValue(1)),
    STAND_IN_BANK_SECONDS: seconds,
    STAND_IN_SLOW_BANK_SECONDS: seconds,
    STAND_IN_KITCHEN_SECONDS: seconds,
    STAND_IN_COOKING_SECONDS: seconds,
  }),
  v.transform((environment) => ({
    port: environment.PORT,
    /** Where the app sends its calls. */
    services: [
      environment.VITE_GATEWAY_URL,
      environment.VITE_WALLET_PAGE,
      environment.VITE_ERROR_REPORTS_URL,
      environment.VITE_ANALYTICS_URL,
    ],
    clientCredential: environment.VITE_CLIENT_CREDENTIAL,
    apiKeysCipher: { key: environment.VITE_API_KEYS_AES_KEY, iv: environment.VITE_API_KEYS_AES_IV },
    merchant: environment.VITE_MERCHANT_ID,
    tokenSecret: environment.STAND_IN_TOKEN_SECRET,
    /** Whether travellers have tickets from the start. */
    hasTickets: environment.STAND_IN_TICKETS,
    /** Whether nothing is sold around midnight. */
    restsAtNight: environment.STAND_IN_NIGHT_BREAK,
    /** In milliseconds: how long places are held for a payment to begin. */
    holdingTime: 1000 * environment.STAND_IN_HOLDING_SECONDS,
    /** In milliseconds: how long banks think about a BLIK code. */
    bankPauses: {
      usual: 1000 * environment.STAND_IN_BANK_SECONDS,
      long: 1000 * environment.STAND_IN_SLOW_BANK_SECONDS,
    },
    /** In milliseconds. */
    cookingTimes: {
      accepting: 1000 * environment.STAND_IN_KITCHEN_SECONDS,
      cooking: 1000 * environment.STAND_IN_COOKING_SECONDS,
    },
  })),
);

export type Settings = v.InferOutput<typeof settings>;

/** Environment variables win over `.env.local`, which wins over `.env`. */
export function readSettings() {
  const files = ['../.env', '../.env.local']
    .map((name) => new URL(name, import.meta.url))
    .filter((file) => existsSync(file))
    .map((file) => parseEnv(readFileSync(file, 'utf8')));
  return v.parse(settings, Object.assign({}, ...files, process.env));
}
