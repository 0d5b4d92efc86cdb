import type { Bound, Connection, Row } from './sqlite-connection';

let opening: Promise<Connection> | undefined;
let turn: Promise<unknown> = Promise.resolve();

/** Opens the database once; after a failure the next call tries anew. */
export function openDatabase(connect: () => Promise<Connection>): Promise<Connection> {
  opening ??= connect().catch((error) => {
    opening = undefined;
    throw error;
  });
  return opening;
}

/** Statements run one after another, so that nothing comes between those of a transaction. */
function inTurn<T>(work: (connection: Connection) => Promise<T>): Promise<T> {
  const result = turn.then(async () => {
    if (!opening) throw new Error('The database is not open');
    return work(await opening);
  });
  turn = result.catch(() => undefined);
  return result;
}

/** The app's local database. */
export const database = {
  select: (sql: string, bound?: Bound): Promise<Row[]> =>
    inTurn((connection) => connection.select(sql, bound)),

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
        await connection.run('ROLLBACK');
        throw error;
      }
    }),
};
