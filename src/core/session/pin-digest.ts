import { noPin, pinLength } from './pin';
import { saveSession, session, storeSession } from './session-store';

/**
 * Whether the code opens the app. Only a slow salted digest of it is kept. Digests of the first kind held no more than the sum of
 * the digits: they open nothing, and their owner signs in and chooses a new code.
 */
export async function checkPin(code: string): Promise<boolean> {
  const { pin } = session();
  if (!/^\d{4}$/.test(code)) return false;
  if (pin.startsWith('[')) {
    if (pin !== (await plainDigest(code))) return false;
    await saveSession({ pin: await saltedDigest(code) });
    return true;
  }
  const [, rounds, salt] = pin.split('$');
  return salt !== undefined && pin === (await saltedDigest(code, fromBase64(salt), Number(rounds)));
}

/** Sets the code once it is stored, as one that ends with the app locks nothing. Rejects when it can't be. */
export async function setNewPin(code: string): Promise<void> {
  const pin = await saltedDigest(code);
  await storeSession({ ...noPin, pin, usePinOnAppStart: true, usePinOnPayment: true });
}

export async function resetPin(): Promise<void> {
  await saveSession(noPin);
}

function digitsOf(code: string): Uint8Array<ArrayBuffer> {
  if (code.length !== pinLength) throw new Error('Pin must have 4 digits');
  if (!/^\d+$/.test(code)) throw new Error('Pin must be a number');
  return new TextEncoder().encode(code);
}

async function saltedDigest(
  code: string,
  salt: Uint8Array<ArrayBuffer> = crypto.getRandomValues(new Uint8Array(16)),
  iterations = 300_000,
): Promise<string> {
  const key = await crypto.subtle.importKey('raw', digitsOf(code), 'PBKDF2', false, ['deriveBits']);
  const digest = await crypto.subtle.deriveBits(
    { name: 'PBKDF2', hash: 'SHA-256', salt, iterations },
    key,
    256,
  );
  return ['pbkdf2', iterations, toBase64(salt), toBase64(new Uint8Array(digest))].join('$');
}

/** The form of earlier versions: the bytes of an unsalted digest, written as a list. */
async function plainDigest(code: string): Promise<string> {
  return `[${new Uint8Array(await crypto.subtle.digest('SHA-256', digitsOf(code))).join(', ')}]`;
}

function toBase64(bytes: Uint8Array): string {
  return btoa(String.fromCharCode(...bytes));
}

function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
}
