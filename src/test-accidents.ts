/**
 * For tests of what has to outlive an accident: an app that is opened anew again and again on one device, with a network that
 * fails at a chosen call. What the test itself imports at its top is the traveller's other phone.
 */
import { vi } from 'vitest';
import { emptyDatabase } from './test-device';
import { gateway } from './test-gateway';

/** What happens to a call, which may be that the app is closed. */
export type Accident = (request: Request, close: () => void) => Promise<Response>;

/** A call that gets no answer. */
export const lost: Accident = () => Promise.reject(new TypeError('Failed to fetch'));

/** The same, after which nothing else gets one either. */
export const lastCall: Accident = (request, close) => {
  isNetworkGone = true;
  return lost(request, close);
};

/** The call in whose middle the app is closed. */
export const closing: Accident = (_, close) => {
  close();
  return new Promise(() => {});
};

let isNetworkGone = false;
let calls = 0;
let accident: { readonly call: number; readonly happen: (request: Request) => Promise<Response> } | undefined;
let answer = gateway.fetch;

/** What the gateway answers to a call. */
export const answerTo = (request: Request) => answer(request);

vi.stubGlobal('fetch', (address: string, options?: RequestInit) => {
  const request = new Request(new URL(address, 'http://localhost'), options);
  if (isNetworkGone) return lost(request, () => {});
  calls += 1;
  return accident?.call === calls ? accident.happen(request) : answer(request);
});

/** Has the gateway's answers changed on their way. */
export function answerBy(other: typeof gateway.fetch): void {
  answer = other;
}

/** Has this happen to the next call but so many. The promise settles when it closes the app. */
export function accidentAt(call: number, happen: Accident): Promise<undefined> {
  calls = 0;
  return new Promise((resolve) => {
    accident = { call, happen: (request) => happen(request, () => resolve(undefined)) };
  });
}

/** From now on all goes well. Tells whether it has come to the accident. */
export function endAccident(): boolean {
  const hasHappened = accident !== undefined && calls >= accident.call;
  accident = undefined;
  isNetworkGone = false;
  return hasHappened;
}

/** The database of the app, which outlives it. */
let file: Awaited<ReturnType<typeof emptyDatabase>>;

/** Gives the device a new database. */
export async function clearDevice(): Promise<void> {
  file = await emptyDatabase();
}

/** Opens the app anew. What is imported after that belongs to it. */
export async function reopenApp(): Promise<void> {
  vi.resetModules();
  const { connectionTo } = await import('#store/connection/sqlite-connection');
  const { openDatabase } = await import('#store/connection/database');
  await openDatabase(async () => connectionTo(file));
  const { loadSecureSettings } = await import('#core/session/session-store');
  await loadSecureSettings();
}
