import { wrap } from 'comlink';
import type { DatabaseWorker } from './database-worker';
import type { Connection } from './sqlite-connection';

declare global {
  interface Window {
    /** Started by the start page where the app's files lie on the device, so that it is ready when the app is. */
    databaseWorker?: Worker;
  }
}

/** Another window of the app has the database. */
export class DatabaseInUse extends Error {
  override readonly name = 'DatabaseInUse';
}

/** SQLite can't read the database any more. */
export class DatabaseDamaged extends Error {
  override readonly name = 'DatabaseDamaged';
}

/** Under this key the session storage names the next worker, which tells it what to do. */
const workerName = 'database-worker';

function startWorker(): Worker {
  const name = sessionStorage.getItem(workerName) ?? '';
  return new Worker(new URL('./database-worker.ts', import.meta.url), { type: 'module', name });
}

function restartWith(worker: 'take over' | 'begin anew'): void {
  sessionStorage.setItem(workerName, worker);
  location.reload();
}

/** Starts the app anew in this window, and takes the database from the one that has it. */
export function takeDatabase(): void {
  restartWith('take over');
}

/** Starts the app anew, with an empty database in place of the damaged one. */
export function beginNewDatabase(): void {
  restartWith('begin anew');
}

/** Whether this device has opened the app before. */
export async function hasDatabase(): Promise<boolean> {
  if (window.databaseWorker) return true;
  const directory = await navigator.storage.getDirectory();
  return !(await directory.entries().next()).done;
}

/** Opens the database in a worker of its own. `onLost` is called when another window has it or takes it, or it is damaged. */
export async function connectInBrowser(onLost: (reason: Error) => void): Promise<Connection> {
  const worker = window.databaseWorker ?? startWorker();
  sessionStorage.removeItem(workerName);
  const { open, untilLost } = wrap<DatabaseWorker>(worker);
  const broken = new Promise<never>((_, reject) => {
    worker.onerror = (event) => reject(new Error(`The database worker failed: ${event.message}`));
    void untilLost().then((loss) => {
      worker.terminate();
      const reason = loss === 'taken' ? new DatabaseInUse() : new DatabaseDamaged();
      reject(reason);
      onLost(reason);
    });
  });
  broken.catch(() => undefined);
  // An ended worker never answers, so each call also waits for the worker's end.
  const connection = await Promise.race([open(), broken]);
  return {
    select: (...statement) => Promise.race([connection.select(...statement), broken]),
    run: (...statement) => Promise.race([connection.run(...statement), broken]),
    runForEach: (...statement) => Promise.race([connection.runForEach(...statement), broken]),
  };
}
