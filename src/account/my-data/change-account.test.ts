/*
 * Runs changeName and changeEmail against the test gateway, with faults put in the way of single
 * calls. Each test begins with a fresh login and ends with the gateway reset, so no change or
 * fault reaches the next one. Most outcomes are checked through shownAccount, which also makes
 * sure that the app and the service agree.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { readJwt } from '#core/session/jwt';
import { logIn, reloadAccount } from '#core/session/session';
import { session } from '#core/session/session-store';
import { gateway } from '#test-gateway';
import { changeEmail, changeName } from './change-account';

const password = 'Peron4-Tor7!';
/**
 * Changing the name and reading the account share a path, so the method has to tell them apart
 * when a fault is meant for one.
 */
const nameCall = { path: '*/rpc/account', method: 'POST' };
const emailCall = { path: '*/rpc/account_edit_mail' };
const reading = { path: '*/rpc/account', method: 'GET' };

beforeEach(() => logIn('anna.nowak@example.com', password));
afterEach(() => gateway.beginAnew());

/** What the app shows, once that has been compared with what the service holds. */
async function shownAccount() {
  // Taken before the reload, since this is what the app shows on its own account.
  const { account } = session();
  await reloadAccount();
  // The date of the last login may differ between the readings, so it only has to be there.
  expect(session().account).toMatchObject({ ...account, lastLoginDate: expect.anything() });
  return account;
}

test('new names and a new address show at once, and the tokens name the address', async () => {
  await changeName('firstName', 'Hanna');
  await changeName('lastName', 'Nowak-Wójcik');
  // Typed with a capital and expected back in lower case, which is why changeEmail compares
  // without regard to case.
  await changeEmail('Hanna@example.com', password);
  expect(await shownAccount()).toMatchObject({
    firstName: 'Hanna',
    lastName: 'Nowak-Wójcik',
    email: 'hanna@example.com',
  });
  expect(readJwt(session().accessToken)).toMatchObject({ user_name: 'hanna@example.com' });
});

test('a change whose answer was lost has succeeded', async () => {
  gateway.faults.add({ ...nameCall, dropAnswer: true }, { ...emailCall, dropAnswer: true });
  await changeName('firstName', 'Hanna');
  await changeEmail('hanna@example.com', password);
  expect(await shownAccount()).toMatchObject({ firstName: 'Hanna', email: 'hanna@example.com' });
});

test.each([
  [{ drop: true }, { kind: 'noConnection' }],
  [{ text: '<html>' }, { kind: 'malformed' }],
  [{ status: 500 }, { status: 500 }],
  [{ status: 400, body: { message: 'Nie teraz' } }, { messages: [{ texts: 'Nie teraz' }] }],
])('a change that came to nothing has failed: %j', async (fault, failure) => {
  // The same fault hits both calls, while the reading after them works and shows the old values,
  // so the failure is passed on.
  gateway.faults.add({ ...nameCall, ...fault }, { ...emailCall, ...fault });
  await expect(changeName('firstName', 'Hanna')).rejects.toMatchObject(failure);
  await expect(changeEmail('hanna@example.com', password)).rejects.toMatchObject(failure);
  expect(await shownAccount()).toMatchObject({ firstName: 'Anna', email: 'anna.nowak@example.com' });
});

test('while nobody can tell what became of it, a change counts as failed, and the next try finds it done', async () => {
  // Both faults strike once: the answer to the change is lost, and so is the reading that would
  // have shown it done. The account held is still the old one, and the first failure is thrown.
  gateway.faults.add({ ...emailCall, dropAnswer: true, times: 1 }, { ...reading, status: 503, times: 1 });
  await expect(changeEmail('hanna@example.com', password)).rejects.toMatchObject({ kind: 'noConnection' });
  await changeEmail('hanna@example.com', password);
  expect(await shownAccount()).toMatchObject({ email: 'hanna@example.com' });
});
