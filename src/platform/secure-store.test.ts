import { expect, test, vi } from 'vitest';
import { readSecrets, writeSecrets } from './secure-store';

/** The store as another window, or the next start of the app, opens it. */
async function openAgain() {
  vi.resetModules();
  return import('./secure-store');
}

/** All that lies in IndexedDB, by the names of its tables. */
async function storedRecords(): Promise<Record<string, unknown[]>> {
  const settled = <T>(request: IDBRequest<T>) =>
    new Promise<T>((resolve) => {
      request.onsuccess = () => resolve(request.result);
    });
  const database = await settled(indexedDB.open('secure-store'));
  const tables = [...database.objectStoreNames];
  const records = tables.map((table) => settled(database.transaction(table).objectStore(table).getAll()));
  return Object.fromEntries((await Promise.all(records)).map((held, place) => [tables[place], held]));
}

test('windows that start at the same time read what the others have written, as does the next start', async () => {
  const [one, other] = [await openAgain(), await openAgain()];
  await Promise.all([
    one.writeSecrets(new Map([['refresh_token', 'Peron 4 – żółty']])),
    other.writeSecrets(new Map([['user_id', '1001']])),
  ]);
  const secrets = await (await openAgain()).readSecrets();
  expect(Object.fromEntries(secrets)).toEqual({ refresh_token: 'Peron 4 – żółty', user_id: '1001' });
});

test('secrets do not lie open in the browser, and the key that opens them cannot be taken out', async () => {
  await writeSecrets(new Map([['access_token', 'secret'.repeat(10)]]));
  const { keys, secrets = [] } = await storedRecords();
  const bytes = secrets.flatMap((secret) => Object.values(secret as Record<string, BufferSource>));
  expect(bytes.length).toBeGreaterThan(0);
  for (const stored of bytes) expect(new TextDecoder().decode(stored)).not.toContain('secret');
  await expect(crypto.subtle.exportKey('raw', keys?.[0] as CryptoKey)).rejects.toThrow('not extractable');
});

test('when the browser gives up the writing, none of the secrets is changed', async () => {
  await writeSecrets(new Map([['pin_code_v2', 'old']]));
  const before = await readSecrets();
  const begin = IDBDatabase.prototype.transaction;
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(function (this: IDBDatabase, ...how) {
    const transaction = begin.apply(this, how);
    queueMicrotask(() => transaction.abort());
    return transaction;
  });
  const changes = new Map([
    ['pin_code_v2', 'new'],
    ['use_pin_on_app_start', 'true'],
  ]);
  await expect(writeSecrets(changes)).rejects.toBeNull();
  expect(await readSecrets()).toEqual(before);
});

test('what was written last counts, however long the earlier text took', async () => {
  const long = writeSecrets(new Map([['account_reply', 'x'.repeat(5_000_000)]]));
  await Promise.all([long, writeSecrets(new Map([['account_reply', '']]))]);
  expect((await readSecrets()).get('account_reply')).toBe('');
});
