import type { SqlValue } from '@sqlite.org/sqlite-wasm';
import { logException } from '#core/reports/log';
import type { Column, Table } from './columns';
import { allOf, type Condition, type Wanted, where } from './conditions';
import { database } from './connection/database';
import type { Connection, Row } from './connection/sqlite-connection';

/** The database itself or, within a transaction, its connection. */
type Place = Pick<Connection, 'select' | 'run'>;

function fieldsOf<Entry>({ columns }: Table<Entry>): [keyof Entry & string, Column<unknown>][] {
  return Object.entries(columns) as [keyof Entry & string, Column<unknown>][];
}

function writeRows<Entry>(table: Table<Entry>, entries: readonly Entry[]): SqlValue[][] {
  const fields = fieldsOf(table);
  return entries.map((entry) => fields.map(([field, column]) => column.write(entry[field])));
}

/** The records of these rows. A row that can't be read is reported and left out. */
function readRows<Entry>(table: Table<Entry>, rows: readonly Row[]): Entry[] {
  const fields = fieldsOf(table);
  return rows.flatMap((row) => {
    try {
      return [
        Object.fromEntries(
          fields.map(([field, column]) => [field, column.read(row[field] ?? null)]),
        ) as Entry,
      ];
    } catch (error) {
      logException(error, table.name);
      return [];
    }
  });
}

/** The records that are as wanted, in the order of the table. */
export async function find<Entry>(
  table: Table<Entry>,
  wanted: Wanted<Entry> | Condition = allOf(),
  place: Place = database,
): Promise<Entry[]> {
  const { sql, bound } = conditionOf(table, wanted);
  const rows = await place.select(`SELECT * FROM ${table.name} WHERE ${sql} ORDER BY rowid`, bound);
  return readRows(table, rows);
}

export async function count<Entry>(
  table: Table<Entry>,
  wanted: Wanted<Entry> | Condition = allOf(),
): Promise<number> {
  const { sql, bound } = conditionOf(table, wanted);
  const [row] = await database.select(`SELECT COUNT(*) AS total FROM ${table.name} WHERE ${sql}`, bound);
  return Number(row?.total);
}

export async function remove<Entry>(
  table: Table<Entry>,
  wanted: Wanted<Entry> | Condition,
  place: Place = database,
): Promise<void> {
  const { sql, bound } = conditionOf(table, wanted);
  await place.run(`DELETE FROM ${table.name} WHERE ${sql}`, bound);
}

export function conditionOf<Entry>(table: Table<Entry>, wanted: Wanted<Entry> | Condition): Condition {
  return 'sql' in wanted && 'bound' in wanted ? wanted : where(table, wanted);
}

function insertInto<Entry>(table: Table<Entry>): string {
  const names = fieldsOf(table).map(([field]) => field);
  return `INSERT INTO ${table.name} (${names.join()}) VALUES (${names.map(() => '?').join()})`;
}

/** Stores a record, in place of the one with the same `id`. Gives its `id`, which a record without one gets now. */
export async function save<Entry extends { readonly id?: number | undefined }>(
  table: Table<Entry>,
  entry: Entry,
  place: Place = database,
): Promise<number> {
  const changes = fieldsOf(table).map(([field]) => `${field} = excluded.${field}`);
  const sql = `${insertInto(table)} ON CONFLICT (id) DO UPDATE SET ${changes.join()}`;
  const [row] = writeRows(table, [entry]);
  const inserted = await place.run(sql, row);
  return entry.id ?? inserted;
}

/**
 * Puts these entries in place of all that the table holds; when anything fails it keeps what it held. They fill a new table,
 * which then takes the place of the old one: emptying that and filling it again costs SQLite twice the time.
 */
export async function replaceAll<Entry>(table: Table<Entry>, entries: readonly Entry[]): Promise<void> {
  const next = { ...table, name: `Next${table.name}` };
  const rows = writeRows(table, entries);
  await database.transaction(async (connection) => {
    const [definition = '', ...others] = await definitionsOf(table, connection);
    await connection.run(definition.replace(table.name, next.name));
    await connection.runForEach(insertInto(next), rows);
    const exchange = [`DROP TABLE ${table.name}`, `ALTER TABLE ${next.name} RENAME TO ${table.name}`];
    await connection.run([...exchange, ...others].join(';'));
  });
}

/** The statements that made the table, and then its indexes and triggers. */
async function definitionsOf<Entry>({ name }: Table<Entry>, connection: Connection): Promise<string[]> {
  const rows = await connection.select(
    "SELECT sql FROM sqlite_schema WHERE tbl_name = ? AND sql IS NOT NULL ORDER BY type <> 'table'",
    [name],
  );
  return rows.map(({ sql }) => String(sql));
}
