import sqlite3InitModule from '@sqlite.org/sqlite-wasm';
import { expose, proxy } from 'comlink';
import { isStorageFull, skipTrialFile } from './full-storage';
import { type Connection, connectionTo, isDamage, lacksRoom } from './sqlite-connection';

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

const forGood = new Promise<never>(() => undefined);

/** How a window loses the database: another one has it, or its file is damaged. */
type Loss = 'taken' | 'damaged';

let lose: (loss: Loss) => void;
const lost = new Promise<Loss>((resolve) => {
  lose = resolve;
});

/** Comlink drops the code that tells damage from other errors, so it is told as a loss. Nothing else can be done then. */
async function unlessDamaged<Result>(work: Promise<Result>): Promise<Result> {
  try {
    return await work;
  } catch (error) {
    if (!isDamage(error)) throw error;
    console.error(error);
    lose('damaged');
    return forGood;
  }
}

/** The code that tells a full device is dropped too, so it is told by the name that the browser has for that. */
async function write<Result>(work: Promise<Result>): Promise<Result> {
  try {
    return await unlessDamaged(work);
  } catch (error) {
    throw lacksRoom(error) ? new DOMException(String(error), 'QuotaExceededError') : error;
  }
}

/** Opens the database file. The worker of another window may hold its files a little longer than the window lives. */
async function openFile(): Promise<Connection> {
  const loading = sqlite3InitModule();
  prepareDateTexts();
  const sqlite3 = await loading;
  for (let tries = 1; ; tries++) {
    try {
      const options = {
        directory,
        clearOnInit: self.name === 'begin anew',
        forceReinitIfPreviouslyFailed: true,
        // Otherwise all files are deleted when one of them can't be opened.
        preserveOnInitFailure: true,
      };
      const { OpfsSAHPoolDb } = await sqlite3.installOpfsSAHPoolVfs(options);
      return connectionTo(new OpfsSAHPoolDb(`/${fileName}`));
    } catch (error) {
      const taken = error instanceof DOMException && error.name === 'NoModificationAllowedError';
      const full = isStorageFull(error) && tries === 1;
      if (full) skipTrialFile();
      if (!(taken || full) || tries > secondsOfPatience * 10) throw error;
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
  }
}

async function open(): Promise<Connection> {
  const { select, run, runForEach } = await unlessDamaged(openFile());
  return proxy({
    select: (...statement) => unlessDamaged(select(...statement)),
    run: (...statement) => write(run(...statement)),
    runForEach: (...statement) => write(runForEach(...statement)),
  });
}

const waiting = new AbortController();
/**
 * Gives up where another window has the database: not at once, as the page that was just left may still have it, and never because a
 * busy phone is slow to give it.
 */
const lookForOthers = setInterval(async () => {
  const { held } = await navigator.locks.query();
  if (held?.some(({ name }) => name === fileName)) waiting.abort();
}, 500);
/** Only one window has the database, for as long as it lives. A worker of this name takes it from the window that has it. */
const options = self.name === 'take over' ? { steal: true } : { signal: waiting.signal };
const opened = new Promise<Connection>((resolve, reject) => {
  const held = navigator.locks.request(fileName, options, () => {
    clearInterval(lookForOthers);
    open().then(resolve, reject);
    return forGood;
  });
  held.catch(() => lose('taken'));
});

/** The work begins as soon as the worker does, before anybody asks for it. */
const worker = { open: () => opened, untilLost: () => lost };

export type DatabaseWorker = typeof worker;

expose(worker);
