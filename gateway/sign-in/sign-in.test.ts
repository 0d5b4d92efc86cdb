import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createGateway, type Gateway } from '../app.ts';
import { caller, logIn, postToken } from '../test-travellers.ts';

let gateway: Gateway;
beforeEach(() => {
  gateway = createGateway();
});
afterEach(() => void vi.useRealTimers());

function post(call: Parameters<typeof postToken>[1], form: Record<string, string>, headers = {}) {
  return postToken(gateway, call, form, headers);
}

function account(token: string) {
  return caller(gateway, token)('GET /rpc/account');
}

function signIn(username = 'anna.nowak@example.com', password = 'Peron4-Tor7!') {
  return logIn(gateway, { username, password });
}

test('a traveller signs in, renews the session with each token once, or again within a minute, and signs out', async () => {
  const first = await signIn();
  expect(first).toMatchObject({ status: 200, answer: { token_type: 'bearer', expires_in: 900 } });
  expect(await account(first.answer.access_token)).toMatchObject({
    status: 200,
    answer: { id: 1001, email: 'anna.nowak@example.com', toRemove: false, removeStartDate: null },
  });

  const renewal = { grant_type: 'refresh_token', refresh_token: first.answer.refresh_token };
  expect((await post('token', renewal)).status).toBe(200);
  const second = await post('token', renewal);
  expect(second.status).toBe(200);
  vi.useFakeTimers({ now: Date.now() + 61_000, toFake: ['Date'] });
  expect(await post('token', renewal)).toMatchObject({ status: 400, answer: { error: 'invalid_grant' } });

  const { access_token, refresh_token } = second.answer;
  expect((await account(access_token)).status).toBe(200);
  expect(await post('revoke_token', { token: access_token })).toEqual({ status: 200, answer: '' });
  expect(await account(access_token)).toMatchObject({ status: 401, answer: { error: 'invalid_token' } });

  expect((await post('check_token', { token: refresh_token })).answer).toMatchObject({
    active: true,
    client_id: expect.stringMatching(/./),
  });
  await post('revoke_token', { token: refresh_token });
  expect((await post('check_token', { token: refresh_token })).answer).toEqual({ active: false });
});

test('an account about to be deleted says since when', async () => {
  const { answer } = await signIn('olena.kovalenko@example.com', 'Vagon3-Misce21!');
  expect((await account(answer.access_token)).answer).toMatchObject({
    toRemove: true,
    removeStartDate: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
  });
});

test('only the access token of a traveller opens the account', async () => {
  const traveller = (await signIn()).answer;
  const app = (await post('token', { grant_type: 'client_credentials' })).answer;
  const [header, claims] = traveller.access_token.split('.');
  const forged = `${header}.${claims}.${traveller.refresh_token.split('.')[2]}`;
  for (const token of [traveller.refresh_token, app.access_token, forged, 'nonsense', '']) {
    expect((await account(token)).status).toBe(401);
  }
});

test('a token ends when a test wants it to', async () => {
  gateway.faults.add({ path: '*/oauth/token', tokenSeconds: { access: -1 } });
  const { answer } = await signIn();
  expect((await account(answer.access_token)).status).toBe(401);
  expect((await post('check_token', { token: answer.refresh_token })).answer.active).toBe(true);
});

test('a wrong password is explained in the language of the traveller', async () => {
  const form = { grant_type: 'password', username: 'anna.nowak@example.com', password: 'wrong' };
  expect(await post('token', form, { 'Accept-Language': 'UA' })).toEqual({
    status: 400,
    answer: { error: 'invalid_grant', error_description: expect.stringContaining('пароль') },
  });
});

test('a new password is asked for with a token of the app, and the answer tells nobody who has an account', async () => {
  const app = (await post('token', { grant_type: 'client_credentials' })).answer.access_token;
  const traveller = (await signIn()).answer.access_token;
  const reset = (token: string, email: string) => {
    return caller(gateway, token)('POST /rpc/reset_password', { email });
  };
  const known = await reset(app, 'anna.nowak@example.com');
  expect(known).toEqual({ status: 200, answer: { message: expect.stringContaining('e-mail') } });
  expect(await reset(app, 'nobody@example.com')).toEqual(known);
  expect((await reset(app, 'nobody')).status).toBe(400);
  expect((await reset(traveller, 'anna.nowak@example.com')).status).toBe(401);
});

test('an unknown client gets no token', async () => {
  expect(
    await post('token', { grant_type: 'client_credentials' }, { Authorization: 'Basic eDp5' }),
  ).toMatchObject({
    status: 401,
    answer: { error: 'invalid_client' },
  });
});
