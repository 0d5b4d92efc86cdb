import { wrap } from 'comlink';
import type { DatabaseWorker } from './database-worker';
import type { Connection } from './sqlite-connection';

const directory = '.trovis';
const fileName = 'zorvikTrovisLocalDb.db';

/** Another window of the app holds the database. */
export class DatabaseInUse extends Error {
  override readonly name = 'DatabaseInUse';
}

interface Options {
  /** Takes the database from the window that holds it. */
  takeOver: boolean;
  /** Called when another window has taken it from this one. */
  onLost: (reason: DatabaseInUse) => void;
}

/** Whether there is a database from an earlier visit. */
export async function hasDatabase(): Promise<boolean> {
  try {
    await (await navigator.storage.getDirectory()).getDirectoryHandle(directory);
    return true;
  } catch {
    return false;
  }
}

/** Opens the database in a worker of its own. Only one window at a time has it. */
export async function connectInBrowser({ takeOver, onLost }: Options): Promise<Connection> {
  const { lost } = await holdDatabase(takeOver);
  const worker = new Worker(new URL('./database-worker.ts', import.meta.url), { type: 'module' });
  const broken = new Promise<never>((_, reject) => {
    worker.onerror = (event) => reject(new Error(`The database worker failed: ${event.message}`));
    void lost.then(() => {
      worker.terminate();
      const reason = new DatabaseInUse();
      reject(reason);
      onLost(reason);
    });
  });
  broken.catch(() => undefined);
  // An ended worker never answers, so each call also waits for the worker's end.
  const connection = await Promise.race([wrap<DatabaseWorker>(worker)(directory, fileName), broken]);
  return {
    select: (...statement) => Promise.race([connection.select(...statement), broken]),
    run: (...statement) => Promise.race([connection.run(...statement), broken]),
    runForEach: (...statement) => Promise.race([connection.runForEach(...statement), broken]),
  };
}

/** Takes the lock for as long as this window lives. `lost` is fulfilled when another window has stolen it. */
function holdDatabase(steal: boolean): Promise<{ lost: Promise<void> }> {
  return new Promise((resolve, reject) => {
    const forGood = new Promise<void>(() => undefined);
    const held = navigator.locks.request(fileName, steal ? { steal } : { ifAvailable: true }, (lock) => {
      if (!lock) return reject(new DatabaseInUse());
      resolve({ lost });
      return forGood;
    });
    const lost = held.then(undefined, () => undefined);
  });
}
