import * as v from 'valibot';
import { beforeEach, expect, test } from 'vitest';
import { renewApiKeys } from '#core/session/api-keys';
import { saveSession } from '#core/session/session-store';
import { passwordGrant, refreshGrant } from '#core/session/user-tokens';
import { setLanguage } from '#core/texts/translations';
import { logged, requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import type { FaultRule } from '../../../gateway/faults/fault-rule';
import { ApiError } from './api-error';
import { errorText } from './error-text';
import { useGatewayState } from './gateway-state';
import { type GatewayCall, request, requestText } from './request';

const call = { service: 'account', path: '/detail/consents' } as const;
const path = '/gateway/private/sso/user_resource/detail/consents';

beforeEach(async () => {
  await setLanguage('en');
  await saveSession({ accessToken: '', refreshToken: '' });
});

async function failureOf(asked: Promise<unknown>): Promise<ApiError> {
  const error = await asked.catch((error: unknown) => error);
  expect(error).toBeInstanceOf(ApiError);
  return error as ApiError;
}

const ownWords = {
  unanswered: 'We got no answer. Check your internet, or try again in a moment.',
  unreadable: 'The answer didn’t arrive properly. Please try again in a moment.',
  other: 'Something went wrong. Please try again in a moment.',
};
const taken = { errorCode: 7, field: 'email', message: 'Taken' };

test.each<[Omit<FaultRule, 'path'>, string, object[], string]>([
  [
    { status: 400, body: { error_message: [taken, {}] } },
    'service',
    [{ code: 7, field: 'email' }, {}],
    'Taken',
  ],
  [{ status: 400, body: { error_message: taken, message: 'x' } }, 'service', [{ code: 7 }], 'Taken'],
  [{ status: 400, body: { error: 'grant', error_description: 'Wrong' } }, 'service', [{ code: 0 }], 'Wrong'],
  [{ status: 400, body: { error: 'conflict', message: 'Changed' } }, 'service', [{ code: 0 }], 'Changed'],
  [{ status: 400, body: { error: 'Changed' } }, 'service', [{ code: 0 }], 'Changed'],
  [{ status: 409, body: { errorCode: 12, message: 'Late' } }, 'service', [{ code: 12 }], 'Late'],
  [{ status: 400, body: { message: 'Late' } }, 'service', [{ code: 0 }], 'Late'],
  [{ status: 500, body: { error: 500, message: 'Resting' } }, 'service', [{ code: 500 }], 'Resting'],
  [{ status: 502, text: '<html>' }, 'service', [], ownWords.other],
  [{ status: 401, body: { error_description: 'Session over' } }, 'accessDenied', [{}], 'Session over'],
  [{ status: 403, body: { message: 'No API key found in request' } }, 'accessDenied', [], ownWords.other],
  [{ status: 200, body: { error_message: 'Not now' } }, 'service', [{ code: 0 }], 'Not now'],
  [{ status: 200, body: { accountId: -1, error: 'Taken', message: '' } }, 'service', [{ code: 0 }], 'Taken'],
  [{ status: 200, body: { error: [{ field: 'email' }, taken] } }, 'service', [{}, { code: 7 }], 'Taken'],
  [{ status: 200, body: { error: [{}], message: '' } }, 'service', [{}], ownWords.other],
  [{ status: 200, body: { error: ['Taken'] } }, 'service', [{}], ownWords.other],
  [{ status: 200, text: '{"consents": [' }, 'malformed', [], ownWords.unreadable],
  [{ status: 200, body: { message: 'Saved' } }, 'malformed', [], ownWords.unreadable],
])('the answer %j is a failure of the kind "%s" with the messages %j, told as "%s"', async (...expected) => {
  const [answer, kind, messages, text] = expected;
  gateway.faults.add({ path, ...answer });
  const error = await failureOf(request(call, v.object({ consents: v.array(v.string()) })));
  expect(error).toMatchObject({ kind, messages, status: answer.status });
  expect(errorText(error)).toBe(text);
});

test('a gateway that is not reached is a failure without a status', async () => {
  gateway.faults.add({ path, drop: true });
  const error = await failureOf(requestText(call));
  expect(error).toMatchObject({ kind: 'noConnection', status: 0 });
  expect(errorText(error)).toBe(ownWords.unanswered);
});

test('a call that is given up rejects with the reason of that', async () => {
  gateway.faults.add({ path, delay: 1_000 });
  const control = new AbortController();
  const asked = requestText({ ...call, signal: control.signal });
  control.abort('another question');
  await expect(asked).rejects.toBe('another question');
});

test.each([
  [503, { fullScreen: true, message: 'We are moving house' }, 'We are moving house'],
  [503, { fullScreen: true }, ownWords.other],
  [503, { fullScreen: false, message: 'Busy' }, undefined],
  [400, { fullScreen: true, message: 'Wrong' }, undefined],
])('an answer with status %i and %j stops the app with "%s"', async (status, body, text) => {
  useGatewayState.setState(useGatewayState.getInitialState(), true);
  gateway.faults.add({ path, status, body });
  await failureOf(requestText(call));
  const { stoppedBy } = useGatewayState.getState();
  expect(stoppedBy && errorText(stoppedBy)).toBe(text);
});

test('the log of a failed call names it without a secret', async () => {
  const secret = 'sEcReT';
  await saveSession({ accessToken: secret, refreshToken: secret });
  gateway.faults.add(
    { path: '*', status: 400, body: { secret }, times: 4 },
    { path: '*', body: { code: secret } },
  );
  await failureOf(passwordGrant('anna', secret));
  await failureOf(refreshGrant(secret));
  await failureOf(request({ ...call, query: { secret }, token: 'AccessTokenOrNone' }, v.unknown()));
  await failureOf(request({ ...call, body: { secret } }, v.unknown()));
  const malformed = await failureOf(request(call, v.object({ code: v.number() })));
  expect(logged()).toContain('POST oauth/oauth/token: service 400');
  expect(logged()).toContain('GET account/detail/consents: service 400');
  expect(logged() + malformed + malformed.stack).not.toContain(secret);
});

test('calls carry an API key, but those for the health check, the keys and the seat maps never do', async () => {
  await renewApiKeys();
  const calls: GatewayCall[] = [
    { service: 'gateway', path: '/healthcheck' },
    { service: 'gateway', path: '/keys' },
    { service: 'seatMaps', path: '/train/1' },
    { service: 'configuration', path: '/options/vantu' },
    { service: 'oauth', path: '/oauth/token' },
    { service: 'salePublic', path: '/Pociagi' },
  ];
  await Promise.allSettled(calls.map((call) => requestText(call)));
  const keys = calls.map(({ path }) => requestsTo(path).at(-1)?.headers.get('api_key') ?? '');
  expect(keys.map((key) => key.startsWith('stand-in-key'))).toEqual([false, false, false, true, true, true]);
});

test('calls name the app, its language and whose token they carry', async () => {
  await setLanguage('uk');
  const sent = async (token?: GatewayCall['token']) => {
    await requestText({ service: 'configuration', path: '/options/vantu', ...(token && { token }) });
    return Object.fromEntries(requestsTo('/options/vantu').at(-1)?.headers ?? []);
  };
  expect(await sent()).toMatchObject({ 'accept-language': 'UA', 'app-version': '3.0.17+737' });
  expect(await sent('AccessTokenOrNone')).not.toHaveProperty('authorization');
  expect(await sent('AppToken')).toMatchObject({
    authorization: expect.stringMatching(/^Bearer .+\..+\..+/),
  });
  await saveSession({ accessToken: 'mine', refreshToken: 'mine too' });
  expect(await sent('AccessToken')).toMatchObject({ authorization: 'Bearer mine' });
});
