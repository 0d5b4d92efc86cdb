import type { BindableValue, Database, SQLite3Error, SqlValue } from '@sqlite.org/sqlite-wasm';
import { logBlue, logGreen } from '#core/reports/log';

export type Row = Readonly<Record<string, SqlValue>>;
export type Bound = readonly BindableValue[];

const scripts = import.meta.glob<string>('/assets/sql/upgrade_*.sql', {
  eager: true,
  import: 'default',
  query: '?raw',
});

/** Each script leads on from the version before it, beginning with 1. */
export const schemaVersion = Object.keys(scripts).length;

/** The statements that the app runs on its database, wherever that lies. */
export interface Connection {
  select(sql: string, bound?: Bound): Promise<Row[]>;
  /** Runs a statement and gives the id of the row that it inserted last. */
  run(sql: string, bound?: Bound): Promise<number>;
  /** Runs one statement for many rows. */
  runForEach(sql: string, rows: readonly Bound[]): Promise<void>;
}

/** SQLITE_CORRUPT and SQLITE_NOTADB. */
const damageCodes = [11, 26];
/** SQLITE_FULL, and SQLITE_IOERR for what the browser has no room to write. */
const noRoomCodes = [13, 10];

/** What else a code tells lies above its lowest byte. */
function hasCode(error: unknown, codes: readonly number[]): boolean {
  if (!(error instanceof Error)) return false;
  const { resultCode = 0 } = error as Partial<SQLite3Error>;
  return codes.includes(resultCode & 0xff) || hasCode(error.cause, codes);
}

/** Whether SQLite fails because the file is damaged, or is no database at all. */
export function isDamage(error: unknown): boolean {
  return hasCode(error, damageCodes);
}

/** Whether SQLite fails to write because the device is full. */
export function lacksRoom(error: unknown): boolean {
  return hasCode(error, noRoomCodes);
}

/** Brings the schema up to date and gives the connection to it. */
export function connectionTo(database: Database): Connection {
  upgrade(database);
  // Making and deleting the journal for each transaction costs as much again as writing it.
  database.exec('PRAGMA journal_mode=PERSIST; PRAGMA case_sensitive_like=OFF; PRAGMA foreign_keys=ON');
  const attempt = wholeTransactions();
  return {
    select: async (sql, bound = []) => attempt(sql, () => database.selectObjects(sql, [...bound])),
    run: async (sql, bound = []) =>
      attempt(sql, () => {
        database.exec({ sql, bind: [...bound] });
        return Number(database.selectValue('SELECT last_insert_rowid()'));
      }),
    runForEach: async (sql, rows) =>
      attempt(sql, () => {
        const statement = database.prepare(sql);
        try {
          for (const row of rows) statement.bind([...row]).stepReset();
        } finally {
          statement.finalize();
        }
      }),
  };
}

/**
 * Runs statements, but none that follows a failed one in its transaction. SQLite may have rolled that back by itself, as it does
 * when the device is full, and what is already on its way here would be written alone.
 */
function wholeTransactions() {
  let isOpen = false;
  let failure: { readonly error: unknown } | undefined;
  return <Result>(sql: string, run: () => Result): Result => {
    if (sql === 'ROLLBACK') {
      isOpen = false;
      failure = undefined;
    }
    if (failure) throw failure.error;
    try {
      const result = run();
      if (sql.startsWith('BEGIN')) isOpen = true;
      if (sql === 'COMMIT') isOpen = false;
      return result;
    } catch (error) {
      if (isOpen) failure = { error };
      throw error;
    }
  };
}

/**
 * Runs the scripts that the file lacks, all of them in one transaction, as each commit waits for the device's storage. When
 * one fails, the file stays at the last good version and the opening fails. A file of a newer app is left as it is.
 */
function upgrade(database: Database): void {
  const current = Number(database.selectValue('PRAGMA user_version'));
  if (current >= schemaVersion) return;
  database.exec('BEGIN IMMEDIATE');
  try {
    for (let version = current + 1; version <= schemaVersion; version++) upgradeTo(database, version);
  } finally {
    database.exec('COMMIT');
  }
}

function upgradeTo(database: Database, version: number): void {
  logBlue(`Updating SQLite DB to ver ${version}.`);
  try {
    const script = scripts[`/assets/sql/upgrade_${version}.sql`];
    if (script === undefined) throw new Error('The script is missing');
    database.savepoint(() => database.exec(`${script}; PRAGMA user_version=${version}`));
    const statements = script
      .replaceAll(/[\r\n]/g, '')
      .split(';')
      .filter(Boolean);
    for (const each of statements) logGreen(`Updated SQLite DB to ver ${version} -> ${each}`);
  } catch (cause) {
    throw new Error(`Error updating SQLite DB to ver ${version}. ${cause}`, { cause });
  }
}
