import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { request } from '#core/gateway/request';
import { userAccount } from '#records/user-account';
import { gateway, requestsTo } from '#test-device';
import type { FaultRule } from '../../../gateway/faults/fault-rule';
import { type Traveller, travellers } from '../../../gateway/sign-in/travellers';
import { setNewPin } from './pin';
import { logIn, logOut, logOutFromMenu, refreshUserSession, validAccessToken } from './session';
import { loadSecureSettings, session, sessionStatus } from './session-store';
import { isRefreshTokenActive } from './user-tokens';

const [anna, max] = travellers as [Traveller, Traveller];
const tokenPath = '/gateway/public/sso/oauth_server/oauth/token';
const accountPath = '/gateway/private/sso/user_resource/rpc/account';

function signIn({ email, password }: Traveller) {
  return logIn(email, password);
}

function pass({ minutes }: { minutes: number }) {
  vi.setSystemTime(Date.now() + minutes * 60_000);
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

test.each([{ status: 400, body: { error: 'invalid_grant' } }, { status: 401 }])(
  'a refresh token that is refused with status $status ends the session',
  async (refusal) => {
    pass({ minutes: 16 });
    gateway.faults.add({ path: tokenPath, ...refusal });
    await expect(readAccount()).rejects.toMatchObject({
      kind: 'accessDenied',
      tokenErrorType: 'FailedToRegenerateAccessToken',
    });
    expect(sessionStatus(session())).toBe('signedOut');
  },
);

test.each<[string, Omit<FaultRule, 'path'>]>([
  ['is not reached', { drop: true }],
  ['does not answer in time', { delay: 60_000 }],
  ['fails', { status: 503 }],
  ['is busy', { status: 429 }],
  ['answers nonsense', { text: '<html>' }],
  ['answers without tokens', { body: {} }],
])('a gateway that %s never ends the session', async (_case, fault) => {
  pass({ minutes: 16 });
  const { timeout } = AbortSignal;
  vi.spyOn(AbortSignal, 'timeout').mockImplementationOnce(() => timeout.call(AbortSignal, 50));
  gateway.faults.add({ path: tokenPath, ...fault, times: 1 });
  await expect(readAccount()).rejects.toMatchObject({ kind: 'noConnection' });
  expect(sessionStatus(session())).toBe('signedIn');
  await expect(readAccount()).resolves.toMatchObject({ id: anna.id });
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
  expect(sessionStatus(session())).toBe('signedOut');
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
  ['that is refused', { path: tokenPath, status: 400, body: { error: 'invalid_grant' } }],
])('a login %s leaves the session as it was', async (_case, fault) => {
  const before = session();
  gateway.faults.add(fault);
  await expect(signIn(max)).rejects.toThrow();
  expect(session()).toEqual(before);

  await logOut();
  await expect(signIn(max)).rejects.toThrow();
  await loadSecureSettings();
  expect(session()).toMatchObject({ accessToken: '', refreshToken: '', userId: 0, account: null });
});

test('logging out clears the session and its code on the device, and ends both tokens at the gateway', async () => {
  await setNewPin('1234');
  const { accessToken, refreshToken } = session();
  gateway.faults.add({ path: '*/oauth/revoke_token', status: 400, times: 1 });
  await logOut();
  await loadSecureSettings();
  expect(session()).toMatchObject({
    accessToken: '',
    refreshToken: '',
    userId: 0,
    account: null,
    pin: '',
    usePinOnAppStart: false,
    usePinOnPayment: false,
    useBiometrics: false,
    lastSessionUserId: anna.id,
  });
  const revoked = await Promise.all(requestsTo('/oauth/revoke_token').map((sent) => sent.formData()));
  expect(revoked.map((form) => form.get('token'))).toEqual([accessToken, refreshToken]);
  // The refused one doesn't keep the other alive.
  await vi.waitFor(async () => expect(await isRefreshTokenActive(refreshToken)).toBe(false));
});

test('logging out from the menu forgets the last traveller too', async () => {
  await logOutFromMenu();
  await loadSecureSettings();
  expect(session()).toMatchObject({ accessToken: '', lastSessionUserId: 0 });
});

test('a renewal that ends after the traveller has logged out brings nobody back', async () => {
  gateway.faults.add({ path: tokenPath, delay: 30, body: { access_token: 'late', refresh_token: 'later' } });
  const renewal = refreshUserSession();
  await logOut();
  await expect(renewal).rejects.toMatchObject({ kind: 'accessDenied' });
  expect(sessionStatus(session())).toBe('signedOut');
});

test('a renewal that is refused late does not end the session of the next traveller', async () => {
  pass({ minutes: 16 });
  gateway.faults.add({ path: tokenPath, delay: 100, status: 400, times: 1 });
  const call = readAccount();
  await signIn(max);
  await expect(call).rejects.toThrow();
  expect(session()).toMatchObject({ userId: max.id, account: { email: max.email } });
  expect(sessionStatus(session())).toBe('signedIn');
});
