/*
 * Runs changePassword against the test gateway and checks both its result and what becomes of the
 * session. True means changed and still signed in, false means changed but signed out, and a
 * rejection means that it failed or that nobody can tell. Faults on the change and on the login
 * after it bring about each case. Logging in with the old or the new password then shows which one
 * the service holds.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { onEvent } from '#core/event-bus';
import { errorText } from '#core/gateway/error-text';
import { request } from '#core/gateway/request';
import { logIn } from '#core/session/session';
import { session, sessionStatus } from '#core/session/session-store';
import { loadRoomTexts, setLanguage, t } from '#core/texts/translations';
import { userAccount } from '#records/user-account';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { changePassword } from './change-password';

const email = 'anna.nowak@example.com';
const password = 'Peron4-Tor7!';
const newPassword = 'Wagon9-Okno3!';
const change = { path: '*/rpc/password_change' };
const login = { path: '*/oauth/token' };

// One test compares an error text with its translation, so the texts have to be loaded before any
// test runs.
await setLanguage('pl');
await loadRoomTexts();

beforeEach(() => logIn(email, password));
// Besides the gateway, this undoes the spy on navigator.onLine, which would leave later tests
// offline.
afterEach(() => {
  gateway.beginAnew();
  vi.restoreAllMocks();
});

test('a new password ends all sessions, and this one goes on with the new password', async () => {
  const { accessToken } = session();
  expect(await changePassword(password, newPassword)).toBe(true);
  expect(session().accessToken).not.toBe(accessToken);
  expect(sessionStatus(session())).toBe('signedIn');
  // The old password no longer works, so the change did reach the service.
  await expect(logIn(email, password)).rejects.toThrow();
});

test('a call that is on its way meanwhile waits for the new session, and doesn’t end it', async () => {
  const ended = vi.fn();
  onTestFinished(onEvent('SessionEndedEvent', ended));
  // Holds the new login back long enough for another call to be made while the session is being
  // replaced.
  gateway.faults.add({ ...login, delay: 100 });
  const logins = requestsTo('/oauth/token').length;
  const changing = changePassword(password, newPassword);
  // Waits until that login has been sent. The old session has ended by then and the new one isn't
  // there yet, the very gap that the next call has to survive.
  await vi.waitFor(() => expect(requestsTo('/oauth/token')).toHaveLength(logins + 1));
  const call = { service: 'account', path: '/rpc/account', token: 'AccessToken' } as const;
  await expect(request(call, userAccount)).resolves.toMatchObject({ email });
  expect(await changing).toBe(true);
  expect(ended).not.toHaveBeenCalled();
});

test('where the login after it fails, the password has changed, and the session has ended', async () => {
  // Without times, the fault stays until it is cleared, so it has to go before the login below can
  // succeed.
  gateway.faults.add({ ...login, drop: true });
  expect(await changePassword(password, newPassword)).toBe(false);
  expect(sessionStatus(session())).toBe('expired');
  gateway.faults.clear();
  await logIn(email, newPassword);
});

test('a change whose answer was lost has succeeded', async () => {
  gateway.faults.add({ ...change, dropAnswer: true });
  expect(await changePassword(password, newPassword)).toBe(true);
  expect(sessionStatus(session())).toBe('signedIn');
});

test.each([
  [{ drop: true }, 'noConnection'],
  [{ text: '<html>' }, 'malformed'],
  [{ status: 500 }, 'service'],
])('a change that came to nothing has failed: %j', async (fault, kind) => {
  const before = session();
  gateway.faults.add({ ...change, ...fault });
  await expect(changePassword(password, newPassword)).rejects.toMatchObject({ kind });
  // Compares identity: a failed change must leave the very same session object in place, not an
  // equal one.
  expect(session()).toBe(before);
  await logIn(email, password);
});

test('while nobody can tell what became of it, the traveller is told so, and the next try finds it done', async () => {
  // The answer to the change is lost, and the login that could have told whether it worked is
  // dropped too. Each fault strikes once, so the second try meets none.
  gateway.faults.add({ ...change, dropAnswer: true, times: 1 }, { ...login, drop: true, times: 1 });
  // Turns the rejection into a value, so that its text can be checked.
  const failure = await changePassword(password, newPassword).catch((error) => error);
  expect(errorText(failure)).toBe(t('passwordMaybeChanged'));
  expect(await changePassword(password, newPassword)).toBe(true);
});

test.each([
  ['refuses the old password', () => undefined],
  [
    'can’t be reached, as there is no network',
    () => {
      gateway.faults.add({ ...change, drop: true });
      vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    },
  ],
])('no login is tried where the service %s', async (_case, prepare) => {
  prepare();
  // Counted after the login in beforeEach, so any further one would show up in the comparison
  // below.
  const logins = requestsTo('/oauth/token').length;
  // The old password is wrong by one digit, so without a fault the service itself refuses the
  // change.
  await expect(changePassword('Peron5-Tor7!', newPassword)).rejects.toThrow();
  expect(requestsTo('/oauth/token')).toHaveLength(logins);
  expect(sessionStatus(session())).toBe('signedIn');
});
