import * as v from 'valibot';
import { environment } from '#core/environment';
import { ApiError } from '#core/gateway/api-error';
import { readAnswer, sendOnce } from '#core/gateway/http-client';
import { logException } from '#core/reports/log';
import { apiKey, isUsable } from '#records/services/api-key';
import { saveSession, session } from './session-store';

const keyList = v.union([
  v.pipe(
    v.object({ keys: v.array(apiKey) }),
    v.transform(({ keys }) => keys),
  ),
  v.array(apiKey),
]);

/** One of the held keys that still count, chosen by chance. */
function randomApiKey(): string | undefined {
  const keys = session().apiKeys.filter(isUsable);
  return keys[Math.floor(Math.random() * keys.length)]?.key;
}

/**
 * A key for a call. Only where none is usable does it wait for the download, and where that fails there is none: later calls
 * then have it tried again without waiting.
 */
export async function usableApiKey(): Promise<string | undefined> {
  if (!randomApiKey()) {
    const renewed = renewApiKeys();
    if (!hasFailed) await renewed;
  }
  return randomApiKey();
}

/** Whether the gateway still gave out this key when it was last asked. */
export function isHeldApiKey(key: string | undefined): boolean {
  return session().apiKeys.some((held) => held.key === key);
}

let renewal: Promise<void> | undefined;
/** Whether the last download has. */
let hasFailed = false;

/**
 * Has the gateway's present keys take the place of the held ones, once for everybody who asks while that runs. A failure
 * leaves the held keys as they are.
 */
export function renewApiKeys(): Promise<void> {
  renewal ??= updateApiKeys().finally(() => {
    renewal = undefined;
  });
  return renewal;
}

async function updateApiKeys(): Promise<void> {
  try {
    await downloadApiKeys();
    hasFailed = false;
  } catch (error) {
    hasFailed = true;
    logException(error);
  }
}

async function downloadApiKeys(): Promise<void> {
  const apiKeys = readAnswer(await decrypt(await sendOnce({ service: 'gateway', path: '/keys' })), keyList);
  if (apiKeys.length === 0) throw new ApiError('noApiKeys', '/keys');
  await saveSession({ apiKeys });
}

async function decrypt(base64: string): Promise<string> {
  const { key, iv } = environment.apiKeysCipher;
  const cipher = Uint8Array.from(atob(base64.trim()), (character) => character.charCodeAt(0));
  const secret = await crypto.subtle.importKey('raw', fromHexadecimal(key), 'AES-CBC', false, ['decrypt']);
  const plain = await crypto.subtle.decrypt({ name: 'AES-CBC', iv: fromHexadecimal(iv) }, secret, cipher);
  return new TextDecoder().decode(plain);
}

function fromHexadecimal(digits: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(digits.match(/../g) ?? [], (pair) => Number.parseInt(pair, 16));
}
