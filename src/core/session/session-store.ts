import * as v from 'valibot';
import { create } from 'zustand';
import { logBanner, logException, logLine, logRule } from '#core/reports/log';
import { readSecrets, writeSecrets } from '#platform/secure-store';
import { apiKey } from '#records/services/api-key';
import { userAccount } from '#records/user-account';
import { isJwtValid } from './jwt';

const text = v.fallback(v.string(), '');
const flag = v.pipe(
  text,
  v.transform((stored) => stored === 'true'),
);
const whole = v.pipe(
  text,
  v.transform((stored) => Number.parseInt(stored, 10) || 0),
);

function json<const Schema extends v.GenericSchema, const Absent>(schema: Schema, absent: Absent) {
  return v.fallback(v.pipe(text, v.parseJson(), schema), absent as never);
}

/** How the session lies in the secure store: each field under the name of its first part, read by the second. */
const kept = {
  refreshToken: ['refresh_token', text],
  accessToken: ['access_token', text],
  /** The salted digest of the code that locks the app; empty without one. */
  pin: ['pin_code_v2', text],
  /** A code of the first kind. It is never accepted, but tells that the app was locked. */
  oldPin: ['pin_code', text],
  usePinOnAppStart: ['use_pin_on_app_start', flag],
  usePinOnPayment: ['use_pin_on_payment', flag],
  useBiometrics: ['use_biometrics', flag],
  userId: ['user_id', whole],
  /** Who was signed in last: their tickets stay readable, and their code in force, after the session has ended. */
  lastSessionUserId: ['last_session_user_id', whole],
  /** They have been offered to log in again since it ended, and would rather not. */
  declinedLogin: ['declined_login', flag],
  account: ['account_reply', json(v.nullable(userAccount), null)],
  apiKeys: ['api_keys', json(v.array(apiKey), [])],
  /** The payments that aren't settled, as `sale/payment` writes and reads them; empty without one. Each names its account. */
  payments: ['currentPayment', text],
  /** The meals that the kitchen hasn't confirmed yet, as `catering` writes and reads them. Each names its account. */
  sentOrders: ['sentOrders', text],
} as const;

type Kept = typeof kept;
export type Session = { readonly [Field in keyof Kept]: v.InferOutput<Kept[Field][1]> };

const fields = Object.keys(kept) as (keyof Session)[];

function readSession(secrets: ReadonlyMap<string, string>): Session {
  return Object.fromEntries(
    fields.map((field) => [field, v.parse(kept[field][1], secrets.get(kept[field][0]))]),
  ) as Session;
}

/** Who is signed in, with everything that only the secure store may hold. */
export const useSession = create<Session>(() => readSession(new Map()));

export function session(): Session {
  return useSession.getState();
}

export async function loadSecureSettings(): Promise<void> {
  const secrets = await readSecrets();
  useSession.setState(readSession(secrets));
  logBanner('Secure settings');
  for (const field of fields) logLine(`${kept[field][0]}: ${secrets.get(kept[field][0]) ? 'set' : 'empty'}`);
  logRule();
}

/** The session as it is stored, where another window may have changed it. */
export async function storedSession(): Promise<Session> {
  return readSession(await readSecrets());
}

/**
 * Changes the session at once, and answers whether that is stored too. The app goes on with the new values when the store
 * fails, as nothing better can be done.
 */
export async function saveSession(changes: Partial<Session>): Promise<boolean> {
  useSession.setState(changes);
  try {
    await write(changes);
    return true;
  } catch (error) {
    logException(error);
    return false;
  }
}

/** Changes the session once that is stored. When the store fails it rejects, and nothing has changed. */
export async function storeSession(changes: Partial<Session>): Promise<void> {
  await write(changes);
  useSession.setState(changes);
}

/** Stores the changed fields, all or none. */
function write(changes: Partial<Session>): Promise<void> {
  const texts = Object.entries(changes).map(([field, value]) => {
    const stored = typeof value === 'object' ? JSON.stringify(value) : String(value);
    return [kept[field as keyof Session][0], stored] as const;
  });
  return writeSecrets(new Map(texts));
}

export type SessionStatus = 'signedOut' | 'signedIn' | 'expired';

/** `expired`: the session has ended by itself, and the app still knows whose it was. */
export function sessionStatus({ accessToken, refreshToken, lastSessionUserId }: Session): SessionStatus {
  if (accessToken && isJwtValid(refreshToken)) return 'signedIn';
  return lastSessionUserId === 0 ? 'signedOut' : 'expired';
}

/** Whose tickets and settings the phone has: also once the session has ended by itself, but nobody's after a logout: then it is 0. */
export function currentWalletUserId({ userId, lastSessionUserId }: Session = session()): number {
  return userId || lastSessionUserId;
}

/** Tells later whether the phone still shows the same traveller's tickets, even if their session has ended meanwhile. */
export function walletOfNow(): () => boolean {
  const owner = currentWalletUserId();
  return () => currentWalletUserId() === owner;
}

/** Tells later whether whoever is signed in now still is. */
export function sessionOfNow(): () => boolean {
  const { userId } = session();
  return () => session().userId === userId && sessionStatus(session()) === 'signedIn';
}
