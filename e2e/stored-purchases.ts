import type { Page } from '@playwright/test';
import sqlite3InitModule from '@sqlite.org/sqlite-wasm';

/** Copies the app's database, also while the app has it open. */
async function copyDatabase(): Promise<string> {
  // The name of each file stands before its content.
  const begin = 4096;
  const root = await navigator.storage.getDirectory();
  const files = await (await root.getDirectoryHandle('.trovis')).getDirectoryHandle('.opaque');
  for await (const handle of files.values() as AsyncIterable<FileSystemFileHandle>) {
    const content = new Uint8Array(await (await handle.getFile()).arrayBuffer(), begin);
    let text = '';
    for (let at = 0; at < content.length; at += begin) {
      text += String.fromCharCode(...content.subarray(at, at + begin));
    }
    if (text.startsWith('SQLite format 3')) return btoa(text);
  }
  throw new Error('The app has no database');
}

/** The purchases that lie in the wallet of the app, by the numbers of their transactions. */
export async function storedPurchases(page: Page): Promise<readonly number[]> {
  const bytes = new Uint8Array(Buffer.from(await page.evaluate(copyDatabase), 'base64'));
  const { capi, oo1, wasm } = await sqlite3InitModule();
  const database = new oo1.DB();
  const place = wasm.allocFromTypedArray(bytes);
  const size = bytes.length;
  const result = capi.sqlite3_deserialize(
    database,
    'main',
    place,
    size,
    size,
    capi.SQLITE_DESERIALIZE_FREEONCLOSE,
  );
  database.checkRc(result);
  const numbers = database.selectValues('SELECT transactionNo FROM TicketGroup ORDER BY transactionNo');
  database.close();
  return numbers.map(Number);
}
