import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { setAppState, useAppState } from '#core/app-state';
import { onEvent } from '#core/event-bus';
import { request } from '#core/gateway/request';
import { compareClocks } from '#core/time/service-clock';
import { userAccount } from '#records/user-account';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { type Account, createAccounts } from '../../../gateway/accounts/account';
import type { FaultRule } from '../../../gateway/faults/fault-rule';
import { isPinSet } from './pin';
import { checkPin, setNewPin } from './pin-digest';
import { logIn, logOutFromMenu, refreshUserSession, validAccessToken } from './session';
import { loadSecureSettings, session, sessionStatus, useSession } from './session-store';
import { isRefreshTokenActive, revokeBoth } from './user-tokens';

const [anna, max] = createAccounts() as [Account, Account];
const tokenPath = '/gateway/public/sso/oauth_server/oauth/token';
const accountPath = '/gateway/private/sso/user_resource/rpc/account';

function signIn({ email, password }: Account) {
  return logIn(email, password);
}

function pass({ minutes }: { minutes: number }) {
  vi.setSystemTime(Date.now() + minutes * 60_000);
}

/** Lets calls run out of time three hundred times sooner. */
function hurry() {
  const { timeout } = AbortSignal;
  vi.spyOn(AbortSignal, 'timeout').mockImplementation((time) => timeout.call(AbortSignal, time / 300));
}

function readAccount() {
  return request({ service: 'account', path: '/rpc/account', token: 'AccessToken' }, userAccount);
}

beforeEach(() => signIn(anna));
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a traveller stays signed in after the app was closed, with all dates of the account', async () => {
  const { account } = session();
  await loadSecureSettings();
  expect(sessionStatus(session())).toBe('signedIn');
  expect(session()).toMatchObject({ userId: anna.id, lastSessionUserId: anna.id });
  expect(session().account).toMatchObject({ firstName: 'Anna', lastName: 'Nowak', email: anna.email });
  expect(session().account?.lastLoginDate?.toString()).toBe(account?.lastLoginDate?.toString());
});

test('many calls that need a new token wait for one renewal', async () => {
  pass({ minutes: 16 });
  const before = requestsTo('/oauth/token').length;
  const accounts = await Promise.all(Array.from({ length: 10 }, readAccount));
  expect(accounts.map(({ id }) => id)).toEqual(Array(10).fill(anna.id));
  expect(requestsTo('/oauth/token')).toHaveLength(before + 1);
});

test('on a phone whose clock is fast, a new token lasts as long as on any other', async () => {
  const lead = 60 * 60_000;
  onTestFinished(() => compareClocks(new Date().toUTCString(), Date.now()));
  const { fetch } = gateway;
  vi.spyOn(gateway, 'fetch').mockImplementation(async (asked) => {
    const time = Date.now() - lead;
    vi.setSystemTime(time);
    const answer = await fetch(asked);
    vi.setSystemTime(time + lead);
    answer.headers.set('Date', new Date(time).toUTCString());
    return answer;
  });
  pass({ minutes: 60 });
  const before = requestsTo('/oauth/token').length;
  await refreshUserSession();
  await readAccount();
  await readAccount();
  expect(requestsTo('/oauth/token')).toHaveLength(before + 1);
});

test('who knows that their account is being removed is told again after a login, and not after a renewal', async () => {
  setAppState({ accountRemovedShown: true });
  await refreshUserSession();
  expect(useAppState.getState().accountRemovedShown).toBe(true);
  await signIn(anna);
  expect(useAppState.getState().accountRemovedShown).toBe(false);
});

test.each([{ status: 400, body: { error: 'invalid_grant' } }, { status: 401 }])(
  'a refresh token that is refused with status $status ends the session, but keeps the app locked',
  async (refusal) => {
    await setNewPin('1234');
    setAppState({ locked: true });
    pass({ minutes: 16 });
    gateway.faults.add({ path: tokenPath, ...refusal });
    await expect(readAccount()).rejects.toMatchObject({
      kind: 'accessDenied',
      tokenErrorType: 'FailedToRegenerateAccessToken',
    });
    await loadSecureSettings();
    expect(sessionStatus(session())).toBe('expired');
    expect(session()).toMatchObject({ accessToken: '', account: null, lastSessionUserId: anna.id });
    expect(session()).toMatchObject({ usePinOnAppStart: true, usePinOnPayment: true });
    expect(await checkPin('1234')).toBe(true);
    expect(useAppState.getState().locked).toBe(true);
  },
);

test('a token that is refused before its time is replaced, and the call is sent once more', async () => {
  const { accessToken, refreshToken } = session();
  await revokeBoth({ accessToken, refreshToken: '' });
  const answers = await Promise.all([readAccount(), readAccount()]);
  expect(answers.map(({ id }) => id)).toEqual([anna.id, anna.id]);
  expect(session().refreshToken).not.toBe(refreshToken);
});

test.each<[string, FaultRule]>([
  ['that a service refuses', { path: accountPath, status: 401 }],
  ['that seem to have run out', { path: tokenPath, tokenSeconds: { access: -1 } }],
])(
  'new tokens %s aren’t renewed without end, though the app asks again after each renewal',
  async (_case, fault) => {
    pass({ minutes: 16 });
    gateway.faults.add(fault);
    const before = requestsTo('/oauth/token').length;
    const ask = () => readAccount().catch(() => undefined);
    onTestFinished(onEvent('SessionStartedEvent', ask));
    await ask();
    await new Promise((resolve) => setTimeout(resolve, 200));
    expect(requestsTo('/oauth/token')).toHaveLength(before + 1);
  },
);

test('a session that was ended elsewhere ends here with the next call', async () => {
  await revokeBoth(session());
  await expect(readAccount()).rejects.toMatchObject({ kind: 'accessDenied' });
  expect(sessionStatus(session())).toBe('expired');
});

test('a window that another one has taken the app from leaves the session of whoever has logged in there', async () => {
  const ofAnna = session();
  await signIn(max);
  useSession.setState(ofAnna);
  setAppState({ failure: new Error('Another window has the database') });
  onTestFinished(() => setAppState({ failure: undefined }));
  await expect(readAccount()).rejects.toThrow();
  pass({ minutes: 16 });
  await expect(refreshUserSession()).rejects.toThrow();
  expect(requestsTo('/rpc/account')).toHaveLength(2);
  await loadSecureSettings();
  expect(session()).toMatchObject({ userId: max.id, account: { email: max.email } });
  expect(sessionStatus(session())).toBe('signedIn');
});

test('a code outlives its session until somebody else logs in', async () => {
  await setNewPin('1234');
  pass({ minutes: 31 * 24 * 60 });
  await expect(readAccount()).rejects.toThrow();
  await signIn(anna);
  expect(await checkPin('1234')).toBe(true);
  await signIn(max);
  await loadSecureSettings();
  expect(isPinSet()).toBe(false);
  expect(session()).toMatchObject({ usePinOnAppStart: false, usePinOnPayment: false });
});

test.each<[string, Omit<FaultRule, 'path'>]>([
  ['is not reached', { drop: true, times: 2 }],
  ['does not answer in time', { delay: 60_000, times: 2 }],
  ['fails', { status: 503 }],
  ['is busy', { status: 429 }],
  ['has mislaid its token service', { status: 404 }],
  ['refuses the app itself', { status: 403, times: 2 }],
  ['answers nonsense', { text: '<html>' }],
  ['answers without tokens', { body: {} }],
])('a gateway that %s never ends the session', async (_case, fault) => {
  pass({ minutes: 16 });
  hurry();
  gateway.faults.add({ path: tokenPath, times: 1, ...fault });
  await expect(readAccount()).rejects.toMatchObject({ kind: 'noConnection' });
  expect(sessionStatus(session())).toBe('signedIn');
  await expect(readAccount()).resolves.toMatchObject({ id: anna.id });
});

test('a renewal whose answer is lost on the way goes on with the next one', async () => {
  pass({ minutes: 16 });
  gateway.faults.add({ path: tokenPath, dropAnswer: true, times: 1 });
  await expect(readAccount()).resolves.toMatchObject({ id: anna.id });
  expect(sessionStatus(session())).toBe('signedIn');
});

test('after six failed renewals in a row one call fails without another attempt', async () => {
  pass({ minutes: 16 });
  gateway.faults.add({ path: tokenPath, status: 503 });
  const before = requestsTo('/oauth/token').length;
  const attempts: number[] = [];
  for (let call = 1; call <= 8; call++) {
    await validAccessToken().catch(() => undefined);
    attempts.push(requestsTo('/oauth/token').length - before);
  }
  expect(attempts).toEqual([1, 2, 3, 4, 5, 6, 6, 7]);
});

test('a session whose refresh token has run out ends with the next call that needs it', async () => {
  pass({ minutes: 31 * 24 * 60 });
  expect(sessionStatus(session())).toBe('expired');
  await expect(readAccount()).rejects.toMatchObject({ kind: 'accessDenied' });
  expect(session()).toMatchObject({ accessToken: '', refreshToken: '' });
  await expect(readAccount()).rejects.toMatchObject({ tokenErrorType: 'TokenNotFound' });
});

test('a renewal keeps the new tokens though the account cannot be read', async () => {
  const { refreshToken } = session();
  gateway.faults.add({ path: accountPath, status: 500 });
  await refreshUserSession();
  expect(session().refreshToken).not.toBe(refreshToken);
  expect(session().account?.id).toBe(anna.id);
  expect(await isRefreshTokenActive(session().refreshToken)).toBe(true);
});

test.each<[string, FaultRule]>([
  ['whose account cannot be had', { path: accountPath, status: 500 }],
  ['whose account cannot be read', { path: accountPath, text: '<html>' }],
  ['whose account takes longer than 15 seconds', { path: accountPath, delay: 100 }],
  ['that is refused', { path: tokenPath, status: 400, body: { error: 'invalid_grant' } }],
])('a login %s leaves the session as it was', async (_case, fault) => {
  hurry();
  const before = session();
  gateway.faults.add(fault);
  await expect(signIn(max)).rejects.toThrow();
  expect(session()).toEqual(before);

  await logOutFromMenu();
  await expect(signIn(max)).rejects.toThrow();
  await loadSecureSettings();
  expect(session()).toMatchObject({ accessToken: '', refreshToken: '', userId: 0, account: null });
});

async function revokedTokens() {
  const forms = await Promise.all(requestsTo('/oauth/revoke_token').map((sent) => sent.clone().formData()));
  return forms.map((form) => form.get('token'));
}

test('the tokens of a login that came to nothing are ended at the gateway', async () => {
  gateway.faults.add({ path: tokenPath, body: { access_token: 'vain', refresh_token: 'in vain' } });
  await expect(signIn(max)).rejects.toThrow();
  await vi.waitFor(async () => expect(await revokedTokens()).toEqual(['vain', 'in vain']));
});

test('logging out clears the session and its code, unlocks the app, and ends both tokens at the gateway', async () => {
  await setNewPin('1234');
  setAppState({ locked: true });
  const { accessToken, refreshToken } = session();
  gateway.faults.add({ path: '*/oauth/revoke_token', status: 400, times: 1 });
  expect(await logOutFromMenu()).toBe(true);
  await loadSecureSettings();
  expect(sessionStatus(session())).toBe('signedOut');
  expect(session()).toMatchObject({
    accessToken: '',
    refreshToken: '',
    userId: 0,
    account: null,
    pin: '',
    usePinOnAppStart: false,
    usePinOnPayment: false,
    useBiometrics: false,
    lastSessionUserId: 0,
  });
  expect(useAppState.getState().locked).toBe(false);
  await vi.waitFor(async () => expect(await revokedTokens()).toEqual([accessToken, refreshToken]));
  // The refused one doesn't keep the other alive.
  await vi.waitFor(async () => expect(await isRefreshTokenActive(refreshToken)).toBe(false));
});

test('a logout that cannot be stored says so, and ends the tokens all the same', async () => {
  const { refreshToken } = session();
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(() => {
    throw new Error('The store is broken');
  });
  expect(await logOutFromMenu()).toBe(false);
  expect(sessionStatus(session())).toBe('signedOut');
  await vi.waitFor(async () => expect(await isRefreshTokenActive(refreshToken)).toBe(false));
});

test.each([
  { path: tokenPath, body: { access_token: 'late', refresh_token: 'later' } },
  { path: accountPath },
])('a renewal that ends after the traveller has logged out brings nobody back: %j', async (fault) => {
  const { path } = fault;
  const started = vi.fn();
  const stop = onEvent('SessionStartedEvent', started);
  gateway.faults.add({ ...fault, delay: 50 });
  const earlier = requestsTo(path).length;
  const renewal = expect(refreshUserSession()).rejects.toMatchObject({ kind: 'accessDenied' });
  await vi.waitFor(() => expect(requestsTo(path).length).toBeGreaterThan(earlier));
  await logOutFromMenu();
  await renewal;
  expect(session()).toMatchObject({ accessToken: '', refreshToken: '', account: null });
  expect(started).not.toHaveBeenCalled();
  stop();
});

test('a renewal that is refused late does not end the session of the next traveller', async () => {
  pass({ minutes: 16 });
  gateway.faults.add({ path: tokenPath, delay: 100, status: 400, times: 1 });
  const earlier = requestsTo(tokenPath).length;
  const call = expect(readAccount()).rejects.toThrow();
  await vi.waitFor(() => expect(requestsTo(tokenPath).length).toBeGreaterThan(earlier));
  await signIn(max);
  await call;
  expect(session()).toMatchObject({ userId: max.id, account: { email: max.email } });
  expect(sessionStatus(session())).toBe('signedIn');
});

test('what another window has renewed isn’t renewed once more, as that would end the session', async () => {
  pass({ minutes: 16 });
  const { accessToken, refreshToken } = session();
  // The new refresh token needn't last longer than the old one.
  gateway.faults.add({ path: tokenPath, tokenSeconds: { refresh: 3_600 } });
  await refreshUserSession();
  useSession.setState({ accessToken, refreshToken });
  const earlier = requestsTo(tokenPath).length;
  await readAccount();
  expect(requestsTo(tokenPath)).toHaveLength(earlier);
  expect(sessionStatus(session())).toBe('signedIn');
});
