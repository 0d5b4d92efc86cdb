import { afterEach, expect, test, vi } from 'vitest';
import { gateway, requestsTo } from '#test-device';
import { checkConnectivity } from './connectivity';

const path = '/gateway/healthcheck';

afterEach(() => {
  vi.restoreAllMocks();
});

test('the app is online when the gateway says so', async () => {
  expect(await checkConnectivity()).toBe(true);
});

test.each([
  { drop: true },
  { status: 204 },
  { status: 503 },
  { text: 'ok' },
  { text: '<html>Log in</html>' },
])('the app is offline when the health check ends with %j', async (fault) => {
  gateway.faults.add({ path, ...fault });
  expect(await checkConnectivity()).toBe(false);
});

test('a device without a network asks nobody', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  expect(await checkConnectivity()).toBe(false);
  expect(requestsTo(path)).toEqual([]);
});
