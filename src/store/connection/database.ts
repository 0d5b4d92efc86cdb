import type { Bound, Connection, Row } from './sqlite-connection';

let provide: (connection: Connection) => void;
const opened = new Promise<Connection>((resolve) => {
  provide = resolve;
});

/** Opens the database. Statements that were asked for before that have waited for it. */
export async function openDatabase(connect: () => Promise<Connection>): Promise<void> {
  provide(await connect());
}

/** Settles when this window has the app's data, and never where another one has them. */
export async function untilOpened(): Promise<void> {
  await opened;
}

let turn: Promise<unknown> = opened;

/** Statements run one after another, so that nothing comes between those of a transaction. */
function inTurn<T>(work: (connection: Connection) => Promise<T>): Promise<T> {
  const result = turn.then(async () => work(await opened));
  turn = result.catch(() => undefined);
  return result;
}

/** The app's local database. */
export const database = {
  select: (sql: string, bound?: Bound): Promise<Row[]> =>
    inTurn((connection) => connection.select(sql, bound)),

  /** Reads by several statements, between which nothing is written. They needn't wait for one another. */
  read: inTurn,

  run: (sql: string, bound?: Bound): Promise<number> => inTurn((connection) => connection.run(sql, bound)),

  /** Writes what belongs together: all of it or, when the work fails, nothing. The work uses its own connection only. */
  transaction: <T>(work: (connection: Connection) => Promise<T>): Promise<T> =>
    inTurn(async (connection) => {
      await connection.run('BEGIN IMMEDIATE');
      try {
        const result = await work(connection);
        await connection.run('COMMIT');
        return result;
      } catch (error) {
        // SQLite may have rolled back by itself, as it does when the disk is full.
        await connection.run('ROLLBACK').catch(() => undefined);
        throw error;
      }
    }),
};
