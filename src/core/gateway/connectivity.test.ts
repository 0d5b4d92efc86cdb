import * as v from 'valibot';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { checkConnectivity } from './connectivity';
import { useGatewayState } from './gateway-state';
import { request } from './request';

const path = '/gateway/healthcheck';

beforeEach(() => {
  useGatewayState.setState(useGatewayState.getInitialState(), true);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function connection() {
  return useGatewayState.getState().connection;
}

test('the app is online when the gateway says so, and a later failure is not taken for a start without it', async () => {
  expect(connection()).toBe('unknown');
  expect(await checkConnectivity()).toBe(true);
  gateway.faults.add({ path, drop: true });
  expect(await checkConnectivity()).toBe(false);
  expect(connection()).toBe('online');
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
  expect(connection()).toBe('noAnswer');
});

test('a device without a network asks nobody', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  expect(await checkConnectivity()).toBe(false);
  expect(requestsTo(path)).toEqual([]);
  expect(connection()).toBe('noInternet');
});

test('a gateway that was down at the start is found again by itself', async () => {
  vi.useFakeTimers();
  gateway.faults.add({ path, status: 503, times: 3 });
  await checkConnectivity();
  await vi.advanceTimersByTimeAsync(30_000);
  await vi.waitUntil(() => connection() === 'online');
  expect(requestsTo(path)).toHaveLength(4);
});

test('any answer that can be read proves the connection', async () => {
  const once = { path, times: 1 };
  gateway.faults.add({ ...once, text: '<html>Log in</html>' }, { ...once, body: {} });
  const ask = () => request({ service: 'gateway', path: '/healthcheck' }, v.object({}));
  await expect(ask()).rejects.toThrow('malformed');
  expect(connection()).toBe('unknown');
  await ask();
  expect(connection()).toBe('online');
});
