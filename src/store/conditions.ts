import type { SqlValue } from '@sqlite.org/sqlite-wasm';
import type { Table } from './columns';
import type { Bound } from './connection/sqlite-connection';

/** Part of a statement, with the values that its question marks stand for. No value ever becomes part of the text. */
export interface Condition {
  readonly sql: string;
  readonly bound: Bound;
}

/** What a column is compared with. */
export class Test<Value> {
  constructor(
    readonly operator: string,
    readonly values: readonly Value[],
  ) {}
}

export const oneOf = <Value>(values: readonly Value[]) => new Test('IN', values);
export const not = <Value>(value: Value) => new Test('IS NOT', [value]);
export const atLeast = <Value>(value: Value) => new Test('>=', [value]);
export const below = <Value>(value: Value) => new Test('<', [value]);

export type Wanted<Entry> = { readonly [Field in keyof Entry]?: Entry[Field] | Test<Entry[Field]> };

/** Holds for the rows whose columns are all as wanted. A wanted `undefined` is a column that holds nothing. */
export function where<Entry>(table: Table<Entry>, wanted: Wanted<Entry>): Condition {
  const fields = Object.keys(wanted) as (keyof Entry & string)[];
  return allOf(
    ...fields.map((field): Condition => {
      const value = wanted[field];
      const { operator, values } = value instanceof Test ? value : new Test('IS', [value]);
      const bound = values.map((each): SqlValue => table.columns[field].write(each as Entry[typeof field]));
      const places = bound.map(() => '?').join();
      return {
        sql: `${table.name}.${field} ${operator} ${operator === 'IN' ? `(${places})` : places}`,
        bound,
      };
    }),
  );
}

export function allOf(...conditions: readonly Condition[]): Condition {
  return joined(conditions, ' AND ', 'TRUE');
}

export function anyOf(...conditions: readonly Condition[]): Condition {
  return joined(conditions, ' OR ', 'FALSE');
}

function joined(conditions: readonly Condition[], word: string, ofNone: string): Condition {
  if (conditions.length === 0) return { sql: ofNone, bound: [] };
  return {
    sql: `(${conditions.map(({ sql }) => sql).join(word)})`,
    bound: conditions.flatMap(({ bound }) => bound),
  };
}
