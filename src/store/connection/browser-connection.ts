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

/** Under this key the session storage names the next worker, which tells it what to do: see `takeDatabase`. */
const workerName = 'database-worker';

function startWorker(): Worker {
  const name = sessionStorage.getItem(workerName) ?? '';
  return new Worker(new URL('./database-worker.ts', import.meta.url), { type: 'module', name });
}

/** Starts the app anew in this window, and takes the database from the one that has it. */
export function takeDatabase(): void {
  sessionStorage.setItem(workerName, 'take over');
  location.reload();
}

/** Whether this device has opened the app before. */
export async function hasDatabase(): Promise<boolean> {
  if (window.databaseWorker) return true;
  const directory = await navigator.storage.getDirectory();
  return !(await directory.entries().next()).done;
}

/** Opens the database in a worker of its own. `onLost` is called when another window takes it from this one. */
export async function connectInBrowser(onLost: (reason: DatabaseInUse) => void): Promise<Connection> {
  const worker = window.databaseWorker ?? startWorker();
  sessionStorage.removeItem(workerName);
  const { open, untilTaken } = wrap<DatabaseWorker>(worker);
  const broken = new Promise<never>((_, reject) => {
    worker.onerror = (event) => reject(new Error(`The database worker failed: ${event.message}`));
    void untilTaken().then(() => {
      worker.terminate();
      const reason = new DatabaseInUse();
      reject(reason);
      onLost(reason);
    });
  });
  broken.catch(() => undefined);
  // An ended worker never answers, so each call also waits for the worker's end.
  const connection = await Promise.race([open(), broken]);
  if (!connection) throw new DatabaseInUse();
  return {
    select: (...statement) => Promise.race([connection.select(...statement), broken]),
    run: (...statement) => Promise.race([connection.run(...statement), broken]),
    runForEach: (...statement) => Promise.race([connection.runForEach(...statement), broken]),
  };
}
