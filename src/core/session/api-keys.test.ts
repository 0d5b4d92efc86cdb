import { createCipheriv } from 'node:crypto';
import * as v from 'valibot';
import { beforeEach, expect, test } from 'vitest';
import { apiKey } from '#records/services/api-key';
import { logged, requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { readSettings } from '../../../gateway/settings';
import { renewApiKeys, usableApiKey } from './api-keys';
import { loadSecureSettings, saveSession, session } from './session-store';

const path = '/gateway/keys';

function encrypted(list: unknown): string {
  const { key, iv } = readSettings().apiKeysCipher;
  const cipher = createCipheriv('aes-128-cbc', key, iv);
  return cipher.update(JSON.stringify(list), 'utf8', 'base64') + cipher.final('base64');
}

const ended = v.parse(apiKey, { key: 'ended', termination_at: '2024-12-31 23:59:59' });

beforeEach(() => saveSession({ apiKeys: [] }));

test('an app without keys waits for them, keeps them, and uses each that has not ended', async () => {
  await usableApiKey();
  const held = session().apiKeys;
  expect(held.map(({ tags }) => tags)).toContainEqual(['app', 'sale']);
  await loadSecureSettings();
  expect(JSON.stringify(session().apiKeys)).toBe(JSON.stringify(held));
  const used = new Set(await Promise.all(Array.from({ length: 200 }, usableApiKey)));
  expect([...used].toSorted()).toEqual(['stand-in-key-app', 'stand-in-key-spare', 'stand-in-key-weather']);
  expect(requestsTo(path)).toHaveLength(1);
});

test('after a download that came to nothing, calls go without a key, and no longer wait for the next one', async () => {
  gateway.faults.add({ path, drop: true, times: 1 }, { path, delay: 100 });
  expect(await usableApiKey()).toBeUndefined();
  expect(await usableApiKey()).toBeUndefined();
  await expect.poll(usableApiKey).toBeDefined();
  expect(requestsTo(path)).toHaveLength(2);
});

test.each([
  ['no answer', { drop: true }],
  ['an answer that is not encrypted', { text: 'bm90IGVuY3J5cHRlZA==' }],
  ['a list without keys', { text: encrypted({ keys: [] }) }],
  ['a list that is malformed', { text: encrypted({ keys: ['secret'] }) }],
])('%s leaves the held keys as they are, and no key in the log', async (_case, fault) => {
  await saveSession({ apiKeys: [ended] });
  gateway.faults.add({ path, ...fault });
  await renewApiKeys();
  expect(session().apiKeys).toEqual([ended]);
  expect(logged()).not.toContain('secret');
});
