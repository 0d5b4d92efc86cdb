import sqlite3InitModule from '@sqlite.org/sqlite-wasm';
import { expose, proxy } from 'comlink';
import { type Connection, connectionTo } from './sqlite-connection';

const secondsOfPatience = 5;

/** Opens the database file. The worker of another window may hold its files a little longer than the window lives. */
async function open(directory: string, fileName: string): Promise<Connection> {
  const sqlite3 = await sqlite3InitModule();
  for (let tries = 1; ; tries++) {
    try {
      const options = { directory, forceReinitIfPreviouslyFailed: true };
      const { OpfsSAHPoolDb } = await sqlite3.installOpfsSAHPoolVfs(options);
      return proxy(connectionTo(new OpfsSAHPoolDb(`/${fileName}`)));
    } catch (error) {
      const taken = error instanceof DOMException && error.name === 'NoModificationAllowedError';
      if (!taken || tries > secondsOfPatience * 10) throw error;
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
  }
}

export type DatabaseWorker = typeof open;

expose(open);
