import * as v from 'valibot';
import { environment } from '#core/environment';
import { ApiError } from '#core/gateway/api-error';
import { readAnswer, send } from '#core/gateway/http-client';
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

/**
 * Makes sure that calls can carry an API key: held keys are renewed in the background, and only an app without any usable
 * key waits for the download. A failure leaves the held keys as they are.
 */
export async function ensureApiKeys(): Promise<void> {
  const update = updateApiKeys().catch((error) => logException(error));
  if (!session().apiKeys.some(isUsable)) await update;
}

async function updateApiKeys(): Promise<void> {
  const apiKeys = readAnswer(await decrypt(await send({ service: 'gateway', path: '/keys' })), keyList);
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
