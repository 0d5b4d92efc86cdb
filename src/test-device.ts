/**
 * The device that the tests run on, in place of a phone's browser: an empty secure store, a database in memory, and the
 * stand-in gateway behind `fetch`. Each test file has one of its own. Database and gateway are made when they are first asked
 * for, as most tests need neither.
 */
import 'fake-indexeddb/auto';
import 'temporal-polyfill/global';
import { beforeEach, vi } from 'vitest';
import { openDatabase } from './store/connection/database';
import type { Connection } from './store/connection/sqlite-connection';

// A busy machine takes several times as long as a free one.
const { waitFor } = vi;
vi.waitFor = (callback, options) => {
  const given = typeof options === 'number' ? { timeout: options } : options;
  return waitFor(callback, { timeout: 10_000, ...given });
};

const origin = 'http://localhost';

const requests: Request[] = [];

/** What this test has asked the gateway for under paths with this end, the newest last. */
export function requestsTo(path: string): Request[] {
  return requests.filter(({ url }) => new URL(url).pathname.endsWith(path));
}

async function answer(request: Request): Promise<Response> {
  const { gateway } = await import('./test-gateway');
  return gateway.fetch(request);
}

vi.stubGlobal('fetch', async (address: string, options?: RequestInit) => {
  const request = new Request(new URL(address, origin), options);
  requests.push(request.clone());
  const { signal } = request;
  const gaveUp = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason), { once: true });
  });
  return Promise.race([answer(request), gaveUp]);
});

// What shows documents on a phone reads them in tests, too. It needs this, and Node 20 lacks it.
Promise.withResolvers ??= <T>() => {
  const parts = {} as PromiseWithResolvers<T>;
  parts.promise = new Promise<T>((resolve, reject) => Object.assign(parts, { resolve, reject }));
  return parts;
};

const kept = new Map<string, string>();
vi.stubGlobal('localStorage', {
  getItem: (key: string) => kept.get(key) ?? null,
  setItem: (key: string, value: string) => void kept.set(key, value),
  removeItem: (key: string) => void kept.delete(key),
  clear: () => kept.clear(),
});
/** No other window wants the same. */
const locks = { request: async (_name: string, work: () => unknown) => work() };
vi.stubGlobal('navigator', { language: 'pl-PL', onLine: true, locks });

// By these the device says, for example, that it is online again.
const device = new EventTarget();
vi.stubGlobal('addEventListener', device.addEventListener.bind(device));
vi.stubGlobal('dispatchEvent', device.dispatchEvent.bind(device));

export async function emptyDatabase() {
  const { default: initSqlite } = await import('@sqlite.org/sqlite-wasm');
  const sqlite3 = await initSqlite();
  return new sqlite3.oo1.DB(':memory:');
}

let log = vi.spyOn(console, 'log');

/** All that this test has logged. */
export function logged(): string {
  return log.mock.calls.flat().join('\n');
}

beforeEach(() => {
  globalThis.standInGateway?.faults.clear();
  requests.length = 0;
  // A test may have restored all spies, this one too.
  log = vi.spyOn(console, 'log').mockClear();
});

let connected: Promise<Connection> | undefined;

function connection(): Promise<Connection> {
  connected ??= (async () => {
    const { connectionTo } = await import('./store/connection/sqlite-connection');
    return connectionTo(await emptyDatabase());
  })();
  return connected;
}

await openDatabase(async () => ({
  select: async (...question) => (await connection()).select(...question),
  run: async (...statement) => (await connection()).run(...statement),
  runForEach: async (...rows) => (await connection()).runForEach(...rows),
}));
