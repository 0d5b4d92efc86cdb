/**
 * Keeps secrets as texts under names. A browser has no secure store of its own, so the texts lie in IndexedDB, encrypted
 * with a key that the browser holds and never gives out, not even to this page.
 */
const databaseName = 'secure-store';
const tables = ['keys', 'secrets'] as const;

interface Secret {
  iv: Uint8Array<ArrayBuffer>;
  cipher: ArrayBuffer;
}

let opened: Promise<{ database: IDBDatabase; key: CryptoKey }> | undefined;

function store() {
  opened ??= open();
  opened.catch(() => {
    opened = undefined;
  });
  return opened;
}

async function open() {
  const request = indexedDB.open(databaseName, 1);
  request.onupgradeneeded = () => {
    for (const table of tables) request.result.createObjectStore(table);
  };
  const database = await settled(request);
  return { database, key: await keyOf(database) };
}

async function keyOf(database: IDBDatabase): Promise<CryptoKey> {
  const held = await heldKey(database.transaction('keys'));
  if (held) return held;
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another window may have stored one meanwhile: looking and storing are one transaction, so all agree on the first.
  const transaction = database.transaction('keys', 'readwrite');
  const first = await heldKey(transaction);
  if (!first) await settled(transaction.objectStore('keys').put(fresh, 'key'));
  return first ?? fresh;
}

function heldKey(transaction: IDBTransaction): Promise<CryptoKey | undefined> {
  return settled(transaction.objectStore('keys').get('key'));
}

function settled<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/** All secrets. They belong together: when one can't be decrypted any more, none is given. */
export async function readSecrets(): Promise<Map<string, string>> {
  const { database, key } = await store();
  const secrets = database.transaction('secrets').objectStore('secrets');
  const [names, values] = await Promise.all([
    settled(secrets.getAllKeys()),
    settled<Secret[]>(secrets.getAll()),
  ]);
  try {
    const texts = await Promise.all(values.map((secret) => decrypt(secret, key)));
    return new Map(names.map((name, place) => [String(name), texts[place] ?? '']));
  } catch {
    return new Map();
  }
}

let lastWrite: Promise<void> = Promise.resolve();

/** Writes all of these secrets or, when anything fails, none. What is asked for later is written later. */
export function writeSecrets(texts: ReadonlyMap<string, string>): Promise<void> {
  const write = lastWrite.then(() => encryptAndWrite(texts));
  lastWrite = write.catch(() => undefined);
  return write;
}

async function encryptAndWrite(texts: ReadonlyMap<string, string>): Promise<void> {
  const { database, key } = await store();
  const encrypted = await Promise.all(
    [...texts].map(async ([name, text]) => [name, await encrypt(text, key)] as const),
  );
  const transaction = database.transaction('secrets', 'readwrite', { durability: 'strict' });
  for (const [name, secret] of encrypted) transaction.objectStore('secrets').put(secret, name);
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
}

async function encrypt(text: string, key: CryptoKey): Promise<Secret> {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  return {
    iv,
    cipher: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text)),
  };
}

async function decrypt({ iv, cipher }: Secret, key: CryptoKey): Promise<string> {
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, cipher));
}
