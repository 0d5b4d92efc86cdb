import { createDecipheriv } from 'node:crypto';
import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { readSettings } from '../settings.ts';
import { appRequest } from '../test-request.ts';
import { warsawNow } from '../warsaw-time.ts';

const gateway = createGateway();

async function downloadKeys(): Promise<{ key: string; termination_at?: string }[]> {
  const response = await gateway.fetch(appRequest('/gateway/keys'));
  const { key, iv } = readSettings().apiKeysCipher;
  const decipher = createDecipheriv('aes-128-cbc', key, iv);
  return JSON.parse(decipher.update(await response.text(), 'base64', 'utf8') + decipher.final('utf8')).keys;
}

async function statusWith(headers: Record<string, string>): Promise<number> {
  return (await gateway.fetch(appRequest('/gateway/zlm/options/vantu', { headers }))).status;
}

test('of the downloaded keys, those that have not ended are accepted', async () => {
  const keys = await downloadKeys();
  const thisYear = String(warsawNow().year);
  const statuses = await Promise.all(keys.map(({ key }) => statusWith({ api_key: key })));
  expect(statuses).toEqual(keys.map(({ termination_at: end }) => (end && end < thisYear ? 403 : 200)));
  expect(statuses.toSorted()).toEqual([200, 200, 200, 403]);
});

test('a call needs no key, but no unknown one and the headers of the app', async () => {
  expect(await statusWith({})).toBe(200);
  expect(await statusWith({ api_key: 'unknown' })).toBe(403);
  expect(await statusWith({ 'App-Version': '' })).toBe(400);
  expect(await statusWith({ 'Accept-Language': '' })).toBe(400);
});

test('the health check and the texts ask for no headers', async () => {
  const health = await gateway.fetch(new Request('http://localhost/gateway/healthcheck'));
  expect([health.status, await health.text()]).toEqual([200, 'OK']);
  const texts = await gateway.fetch(new Request('http://localhost/gateway/zlm/lang/uk.json.json'));
  expect([texts.status, await texts.json()]).toEqual([200, {}]);
});
