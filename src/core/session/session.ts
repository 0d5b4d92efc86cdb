import { eventBusFire } from '#core/event-bus';
import { ApiError } from '#core/gateway/api-error';
import { readAnswer } from '#core/gateway/http-client';
import { send } from '#core/gateway/send';
import { logException } from '#core/reports/log';
import { type UserAccount, userAccount } from '#records/user-account';
import { isJwtValid, readJwt } from './jwt';
import { noPin } from './pin';
import { type Session, saveSession, session } from './session-store';
import { isRefusal, passwordGrant, refreshGrant, revokeBoth, type TokenPair } from './user-tokens';

declare module '#core/event-bus' {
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
  return readAnswer(await send({ service: 'account', path: '/rpc/account' }, { accessToken }), userAccount);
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
/** How many renewals have begun since one succeeded. */
let attempts = 0;

/**
 * Renews the session; everybody who asks while that runs waits for the one renewal. A refused refresh token ends the
 * session; a gateway that doesn't answer never does.
 */
export function refreshUserSession(): Promise<void> {
  renewal ??= renewSession().finally(() => {
    renewal = undefined;
  });
  return renewal;
}

async function renewSession(): Promise<void> {
  attempts += 1;
  eventBusFire('SessionStartingEvent');
  const { refreshToken } = session();
  // Meanwhile the traveller may log out, or somebody else in: then the answer is for a session that is no more.
  const isOver = () => session().refreshToken !== refreshToken;
  let tokens: TokenPair;
  try {
    tokens = await refreshGrant(refreshToken);
  } catch (error) {
    if (isRefusal(error) && !isOver()) await logOut();
    throw error;
  }
  attempts = 0;
  if (isOver()) {
    void revokeBoth(tokens);
    throw new ApiError('accessDenied', 'The session has ended');
  }
  // The old refresh token is spent: the new ones are kept whatever happens next.
  await saveSession(sessionOf(tokens));
  await reloadAccount().catch((error) => logException(error));
  announceSession();
}

/** Reads the account anew, after the traveller has changed it. */
export async function reloadAccount(): Promise<void> {
  const { accessToken } = session();
  const account = await fetchAccount(accessToken);
  if (session().accessToken === accessToken) await saveSession({ account });
}

const mostAttempts = 6;

/** Renews the session for a call that needs it. After six failures in a row one call fails without another attempt. */
async function refreshWithLimit(): Promise<boolean> {
  if (!renewal && attempts >= mostAttempts) {
    attempts = 0;
    return false;
  }
  return refreshUserSession().then(
    () => true,
    () => false,
  );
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
