/*
 * Checks how `send` gets an API key, shares one download of keys among calls that run together,
 * and repeats a call after a refusal. Each test first puts the keys it needs into the session,
 * then counts the requests to the service and to `/keys`.
 */
import * as v from 'valibot';
import { beforeEach, expect, test } from 'vitest';
import { saveSession } from '#core/session/session-store';
import { setLanguage } from '#core/texts/translations';
import { apiKey } from '#records/services/api-key';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { errorText } from './error-text';
import type { Sender } from './http-client';
import { send } from './send';

const call = { service: 'configuration', path: '/options/vantu' } as const;
const path = '/gateway/zlm/options/vantu';

/**
 * Called without arguments, it stores an empty list, so that the next call has to fetch keys
 * first.
 */
function hold(...keys: string[]) {
  return saveSession({ apiKeys: keys.map((key) => v.parse(apiKey, { key })) });
}

/**
 * Gives one entry for each request, in which `null` stands for a request without the header.
 */
function sentKeys() {
  return requestsTo(path).map(({ headers }) => headers.get('api_key'));
}

beforeEach(() => setLanguage('en'));

test('calls without a usable key wait for one download of new ones', async () => {
  await hold();
  await Promise.all(Array.from({ length: 10 }, () => send(call)));
  expect(requestsTo('/keys')).toHaveLength(1);
  expect(sentKeys()).toEqual(Array(10).fill(expect.stringContaining('stand-in-key')));
});

test('a call goes without a key where none can be had', async () => {
  await hold();
  gateway.faults.add({ path: '/gateway/keys', drop: true });
  await send(call);
  expect(sentKeys()).toEqual([null]);
});

test.each<Sender>([{}, { accessToken: 'mine' }])(
  'calls whose key has been withdrawn are sent once more, after one download for all: %j',
  async (sender) => {
    await hold('withdrawn');
    await Promise.all(Array.from({ length: 10 }, () => send(call, sender)));
    expect(requestsTo('/keys')).toHaveLength(1);
    // Ten calls are refused with the old key and ten are repeated with a new one, which makes 20.
    expect(sentKeys()).toHaveLength(20);
  },
);

// A refusal leads to a renewal in both cases. Without an access token the call is then repeated,
// hence 2 attempts. With one, a key that is still held after the renewal shows that the token was
// refused, so the first error is thrown after 1 attempt.
test.each<[string, Sender, number, string]>([
  ['without a traveller', {}, 2, 'Something went wrong. Please try again in a moment.'],
  [
    'of a traveller',
    { accessToken: 'mine' },
    1,
    'You don’t have access to this. Log in again, then try once more.',
  ],
])('a call %s that is refused for good fails after %i attempts', async (_case, sender, attempts, text) => {
  await hold('stand-in-key-spare');
  gateway.faults.add({ path, status: 403 });
  const error = await send(call, sender).catch((error: unknown) => error);
  expect(error).toMatchObject({ kind: 'accessDenied', status: 403 });
  expect(errorText(error)).toBe(text);
  expect(sentKeys()).toHaveLength(attempts);
});
