import { type UserAccount, userAccount } from '../../records/user-account';
import { eventBusFire } from '../event-bus';
import { ApiError } from '../gateway/api-error';
import { readAnswer, send } from '../gateway/http-client';
import { logException } from '../reports/log';
import { isJwtValid, readJwt } from './jwt';
import { noPin } from './pin';
import { type Session, saveSession, session } from './session-store';
import { isRefusal, passwordGrant, refreshGrant, revokeBoth, type TokenPair } from './user-tokens';

declare module '../event-bus' {
  interface AppEvents {
    /** A login or a renewal of the session begins. */
    SessionStartingEvent: undefined;
    /** A login or a renewal has succeeded. */
    SessionStartedEvent: undefined;
    /** The data of a signed-in traveller are there: after a login, a renewal, or a start of the app. */
    UserDataLoadedEvent: undefined;
    SessionEndedEvent: undefined;
  }
}

async function fetchAccount(accessToken: string): Promise<UserAccount> {
  return readAnswer(
    await send({ service: 'account', path: '/rpc/account' }, `Bearer ${accessToken}`),
    userAccount,
  );
}

function sessionOf(tokens: TokenPair): Partial<Session> {
  const userId = Number.parseInt(String(readJwt(tokens.accessToken).user_id), 10) || 0;
  return { ...tokens, userId, lastSessionUserId: userId };
}

/** Signs a traveller in. Until their account has been read nothing changes, so a failure leaves no half session. */
export async function logIn(userName: string, password: string): Promise<void> {
  eventBusFire('SessionStartingEvent');
  const tokens = await passwordGrant(userName, password);
  const account = await fetchAccount(tokens.accessToken);
  await saveSession({ ...sessionOf(tokens), account });
  announceSession();
}

function announceSession(): void {
  eventBusFire('SessionStartedEvent');
  eventBusFire('UserDataLoadedEvent');
}

let renewal: Promise<void> | undefined;

/** Renews the session; everybody who asks while that runs waits for the one renewal. */
export function refreshUserSession(): Promise<void> {
  renewal ??= renewSession().finally(() => {
    renewal = undefined;
  });
  return renewal;
}

async function renewSession(): Promise<void> {
  eventBusFire('SessionStartingEvent');
  const tokens = await refreshGrant(session().refreshToken);
  // The old refresh token is spent: the new ones are kept whatever happens next.
  await saveSession(sessionOf(tokens));
  await reloadAccount().catch((error) => logException(error));
  announceSession();
}

/** Reads the account anew, after the traveller has changed it. */
export async function reloadAccount(): Promise<void> {
  await saveSession({ account: await fetchAccount(session().accessToken) });
}

const mostAttempts = 6;
let attempts = 0;

/**
 * Renews the session for a call that needs it. A refused refresh token ends the session; a gateway that doesn't answer
 * never does. After six failures in a row one call fails without another attempt.
 */
async function refreshWithLimit(): Promise<boolean> {
  if (attempts >= mostAttempts) {
    attempts = 0;
    return false;
  }
  attempts += 1;
  try {
    await refreshUserSession();
    attempts = 0;
    return true;
  } catch (error) {
    if (isRefusal(error)) await logOut();
    return false;
  }
}

/** The traveller's access token, renewed when its time has run out. Rejects when there is none to be had. */
export async function validAccessToken(): Promise<string> {
  const { accessToken, refreshToken } = session();
  if (!accessToken || !refreshToken) {
    throw new ApiError('accessDenied', 'No session', { tokenErrorType: 'TokenNotFound' });
  }
  if (!isJwtValid(refreshToken)) await logOut();
  else if (isJwtValid(accessToken) || (await refreshWithLimit())) return session().accessToken;
  const kind = session().refreshToken ? 'noConnection' : 'accessDenied';
  throw new ApiError(kind, 'No new access token', { tokenErrorType: 'FailedToRegenerateAccessToken' });
}

/** Ends the session on this device first and then at the gateway, so that it ends without a network too. */
export async function logOut(): Promise<void> {
  const { accessToken, refreshToken } = session();
  await saveSession({ ...noPin, accessToken: '', refreshToken: '', userId: 0, account: null });
  eventBusFire('SessionEndedEvent');
  if (accessToken && refreshToken) void revokeBoth({ accessToken, refreshToken });
}

/** Logs out because the traveller wants to: their tickets are no longer shown either. */
export async function logOutFromMenu(): Promise<void> {
  await saveSession({ lastSessionUserId: 0 });
  await logOut();
}
