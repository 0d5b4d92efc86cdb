import type { Column } from './columns';
import { database } from './database';
import type { Row } from './sqlite-connection';

/** A table by its name and the columns that hold each field of its records. Reading and writing follow from it. */
export interface Table<Entry> {
  readonly name: string;
  readonly columns: { readonly [Field in keyof Entry]-?: Column<Entry[Field]> };
}

function readRow<Entry>({ columns }: Table<Entry>, row: Row): Entry {
  const fields = Object.entries<Column<unknown>>(columns);
  return Object.fromEntries(
    fields.map(([field, column]) => [field, column.read(row[field] ?? null)]),
  ) as Entry;
}

export async function readAll<Entry>(table: Table<Entry>): Promise<Entry[]> {
  const rows = await database.select(`SELECT * FROM ${table.name}`);
  return rows.map((row) => readRow(table, row));
}

/** Puts these entries in place of all that the table holds; when anything fails it keeps what it held. */
export async function replaceAll<Entry>(table: Table<Entry>, entries: readonly Entry[]): Promise<void> {
  const columns = Object.entries<Column<unknown>>(table.columns);
  const names = columns.map(([field]) => field);
  const places = names.map(() => '?');
  const rows = entries.map((entry) =>
    columns.map(([field, column]) => column.write(entry[field as keyof Entry])),
  );
  await database.transaction(async (connection) => {
    await connection.run(`DELETE FROM ${table.name}`);
    await connection.runForEach(
      `INSERT INTO ${table.name} (${names.join()}) VALUES (${places.join()})`,
      rows,
    );
  });
}
