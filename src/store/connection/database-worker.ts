import sqlite3InitModule from '@sqlite.org/sqlite-wasm';
import { expose, proxy } from 'comlink';
import { type Connection, connectionTo } from './sqlite-connection';

const directory = '.trovis';
const fileName = 'zorvikTrovisLocalDb.db';
const secondsOfPatience = 5;

/**
 * The first date that is written costs a slow phone more than 100 ms, whichever thread writes it. Done here, while SQLite is
 * still on its way, it doesn't keep the first page waiting.
 */
function prepareDateTexts(): void {
  new Intl.DateTimeFormat(undefined, { weekday: 'short', timeZone: 'Europe/Warsaw' }).format();
}

/** Opens the database file. The worker of another window may hold its files a little longer than the window lives. */
async function openFile(): Promise<Connection> {
  const loading = sqlite3InitModule();
  prepareDateTexts();
  const sqlite3 = await loading;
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

const forGood = new Promise<never>(() => undefined);

/** Only one window has the database, for as long as it lives. A worker of this name takes it from the window that has it. */
const options = self.name === 'take over' ? { steal: true } : { ifAvailable: true };
let held: Promise<unknown> = forGood;
const opened = new Promise<Connection | undefined>((resolve, reject) => {
  held = navigator.locks.request(fileName, options, (lock) => {
    if (!lock) return resolve(undefined);
    openFile().then(resolve, reject);
    return forGood;
  });
});

/** The work begins as soon as the worker does, before anybody asks for it. */
const worker = {
  /** Nothing when another window has the database. */
  open: () => opened,
  /** Settles when another window has taken it from this one. */
  untilTaken: () =>
    held.then(
      () => forGood,
      () => undefined,
    ),
};

export type DatabaseWorker = typeof worker;

expose(worker);
