import { setAppState, useAppState } from '#core/app-state';
import { eventBusFire } from '#core/event-bus';
import { ApiError } from '#core/gateway/api-error';
import { readAnswer } from '#core/gateway/http-client';
import { send } from '#core/gateway/send';
import { logException } from '#core/reports/log';
import { type UserAccount, userAccount } from '#records/user-account';
import { untilOpened } from '#store/connection/database';
import { isJwtValid, readJwt } from './jwt';
import { noPin } from './pin';
import { type Session, saveSession, session, storedSession } from './session-store';
import { isTokenRefused, passwordGrant, refreshGrant, revokeBoth, type TokenPair } from './user-tokens';

declare module '#core/event-bus' {
  interface AppEvents {
    /** A login or a renewal has succeeded. */
    SessionStartedEvent: undefined;
    /** The data of a signed-in traveller are there: after a login, a renewal, or a start of the app. */
    UserDataLoadedEvent: undefined;
    SessionEndedEvent: undefined;
  }
}

/** Whoever logs in waits for it, so it may take no longer than their tokens. */
async function fetchAccount(accessToken: string): Promise<UserAccount> {
  const call = { service: 'account', path: '/rpc/account', timeout: 15_000 } as const;
  return readAnswer(await send(call, { accessToken }), userAccount);
}

function sessionOf(tokens: TokenPair): Partial<Session> {
  const userId = Number.parseInt(String(readJwt(tokens.accessToken).user_id), 10) || 0;
  return { ...tokens, userId, lastSessionUserId: userId, declinedLogin: false };
}

/**
 * Signs a traveller in. Until their account has been read nothing changes, so a failure leaves no half session. The code of
 * whoever was signed in last goes when this is somebody else.
 */
export async function logIn(userName: string, password: string): Promise<void> {
  const tokens = await passwordGrant(userName, password);
  const account = await fetchAccount(tokens.accessToken).catch((error) => {
    void revokeBoth(tokens);
    throw error;
  });
  const begun = sessionOf(tokens);
  const isSomebodyElse = begun.userId !== session().lastSessionUserId;
  await saveSession({ ...(isSomebodyElse && noPin), ...begun, account });
  setAppState({ accountRemovedShown: false });
  announceSession();
}

function announceSession(): void {
  eventBusFire('SessionStartedEvent');
  eventBusFire('UserDataLoadedEvent');
}

let renewal: Promise<void> | undefined;
/** How many renewals have begun since one succeeded. */
let attempts = 0;
/** The access token of the last renewal, and when that was, by this phone's clock. */
let newest = { accessToken: '', since: 0 };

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

/**
 * Does what ends this session and begins another one of the same traveller. A call that is refused in between waits for the new
 * one, as the renewal that it asks for would be refused too.
 */
export async function replaceSession<Result>(work: () => Promise<Result>): Promise<Result> {
  await renewal?.catch(() => undefined);
  const replacement = work();
  renewal = replacement
    .then(() => {
      if (!session().refreshToken) throw sessionOver();
    })
    .finally(() => {
      renewal = undefined;
    });
  renewal.catch(() => undefined);
  return replacement;
}

async function renewSession(): Promise<void> {
  // Each refresh token is good once: only the window that has the app's data may spend it.
  await untilOpened();
  const { refreshToken } = session();
  if (!refreshToken || isTakenOver()) throw sessionOver();
  attempts += 1;
  // The window that had the app until now may still be renewing the session.
  const tokens = await navigator.locks.request('session renewal', () => renewTokens(refreshToken));
  attempts = 0;
  newest = { accessToken: tokens.accessToken, since: Date.now() };
  await reloadAccount().catch((error) => logException(error));
  if (isOver(tokens.refreshToken)) throw sessionOver();
  announceSession();
}

/**
 * Whether another window has taken the app from this one, which then neither speaks for its traveller nor changes what is stored:
 * somebody else may have logged in there.
 */
function isTakenOver(): boolean {
  return useAppState.getState().failure !== undefined;
}

async function renewTokens(refreshToken: string): Promise<TokenPair> {
  const renewed = await tokensOfOtherWindow(refreshToken);
  const tokens =
    renewed ?? (await newTokens(refreshToken).catch((error) => endIfRefused(error, refreshToken)));
  if (isOver(refreshToken)) {
    if (!renewed) void revokeBoth(tokens);
    throw sessionOver();
  }
  // The old refresh token is spent: the new ones are kept whatever happens next.
  await saveSession(sessionOf(tokens));
  return tokens;
}

/**
 * Asks once more where no answer came: the token may be spent all the same, and the gateway takes one that is for another moment
 * only.
 */
function newTokens(refreshToken: string): Promise<TokenPair> {
  return refreshGrant(refreshToken).catch((error) => {
    if (error instanceof ApiError && error.kind === 'noConnection') return refreshGrant(refreshToken);
    throw error;
  });
}

/** Those by which another window has renewed the same session, if it has. */
async function tokensOfOtherWindow(refreshToken: string): Promise<TokenPair | undefined> {
  const stored = await storedSession();
  const isOther = stored.refreshToken !== refreshToken;
  const isSame = stored.userId === session().userId;
  return isSame && isOther && isJwtValid(stored.accessToken) ? stored : undefined;
}

async function endIfRefused(error: unknown, refreshToken: string): Promise<never> {
  if (isTokenRefused(error) && !isOver(refreshToken)) await endSession();
  throw error;
}

/** Whether the traveller has meanwhile logged out, or somebody else in: an answer is then for a session that is no more. */
function isOver(refreshToken: string): boolean {
  return session().refreshToken !== refreshToken;
}

function sessionOver(): ApiError {
  return new ApiError('accessDenied', 'The session has ended');
}

/** Reads the account anew, after the traveller has changed it. */
export async function reloadAccount(): Promise<void> {
  const { accessToken } = session();
  const account = await fetchAccount(accessToken);
  if (session().accessToken === accessToken) await saveSession({ account });
}

const mostAttempts = 6;
/** In milliseconds. */
const leastPause = 60_000;

/**
 * Whether the access token has only just come from a renewal. Then it stays, though a service refuses it or this phone's clock takes
 * it for an old one: each renewal has the app ask again, and would lead to the next one without end.
 */
function isNew(): boolean {
  const { accessToken, since } = newest;
  return !renewal && session().accessToken === accessToken && Math.abs(Date.now() - since) < leastPause;
}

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
  if (isTakenOver()) throw sessionOver();
  if (!accessToken || !refreshToken) {
    throw new ApiError('accessDenied', 'No session', { tokenErrorType: 'TokenNotFound' });
  }
  if (!isJwtValid(refreshToken)) await endSession();
  else if (isJwtValid(accessToken) || isNew() || (await refreshWithLimit())) return session().accessToken;
  const kind = session().refreshToken ? 'noConnection' : 'accessDenied';
  throw new ApiError(kind, 'No new access token', { tokenErrorType: 'FailedToRegenerateAccessToken' });
}

/** Another access token for the same traveller in the place of one that was refused; nothing where there is none to be had. */
export async function replaceAccessToken(refused: string): Promise<string | undefined> {
  const { userId } = session();
  if (session().accessToken === refused && (isNew() || !(await refreshWithLimit()))) return undefined;
  return session().userId === userId ? session().accessToken : undefined;
}

/**
 * Ends the session on this device first and then at the gateway, so that it ends without a network too. The code stays, as
 * it also keeps the saved tickets from others. Answers whether the end is stored.
 */
export function endSession(forgotten: Partial<Session> = {}): Promise<boolean> {
  const { accessToken, refreshToken } = session();
  const stored = saveSession({ ...forgotten, accessToken: '', refreshToken: '', userId: 0, account: null });
  eventBusFire('SessionEndedEvent');
  if (accessToken && refreshToken) void revokeBoth({ accessToken, refreshToken });
  return stored;
}

/**
 * Logs out because the traveller wants to. Their tickets are no longer shown either, so nothing is left to lock. Answers
 * whether that is stored; if not, it holds until the app is closed.
 */
export function logOutFromMenu(): Promise<boolean> {
  const stored = endSession({ ...noPin, lastSessionUserId: 0, declinedLogin: false });
  setAppState({ locked: false });
  return stored;
}
