import type { SqlValue } from '@sqlite.org/sqlite-wasm';
import { fromMillisecondsSinceEpoch, type VxcDateTime } from '#core/time/warsaw-time';
import type { SalePeriod } from '#records/offers/sale-period';
import { fromLanguageMap, type LocalizedNames, toLanguageMap } from '#records/services/localized-names';
import { type StationCode, stationCode, stationCodeOf } from '#records/stations/station-code';

/** How a value of the app lies in a column of the database. */
export interface Column<Value> {
  read(stored: SqlValue): Value;
  write(value: Value): SqlValue;
}

/** A table by its name and the columns that hold each field of its records. Reading and writing follow from it. */
export interface Table<Entry> {
  readonly name: string;
  readonly columns: { readonly [Field in keyof Entry]-?: Column<Entry[Field]> };
}

export const text: Column<string> = { read: (stored) => String(stored ?? ''), write: (value) => value };

/** What is no number reads as 0, like one that isn't there. */
export const whole: Column<number> = { read: (stored) => Number(stored) || 0, write: (value) => value };

export const decimal: Column<number> = whole;

export const flag: Column<boolean> = { read: (stored) => stored === 1, write: (value) => (value ? 1 : 0) };

export const date: Column<VxcDateTime> = {
  read: (stored) => fromMillisecondsSinceEpoch(Number(stored)),
  write: (value) => value.epochMilliseconds,
};

/** The code of a station: of this kind or, where the column takes any, of the kind that its length tells. */
export function station(kind?: StationCode['kind']): Column<StationCode> {
  return {
    read: (stored) => (kind ? stationCode(kind, whole.read(stored)) : stationCodeOf(whole.read(stored))),
    write: ({ value }) => value,
  };
}

/** A column that may hold nothing. */
export function optional<Value>({ read, write }: Column<Value>): Column<Value | undefined> {
  return {
    read: (stored) => (stored === null ? undefined : read(stored)),
    write: (value) => (value === undefined ? null : write(value)),
  };
}

/** The values in the order of their numbers: the first one is stored as 0. What no value has reads as the first. */
export function choice<const Value extends string>(values: readonly [Value, ...Value[]]): Column<Value> {
  return {
    read: (stored) => values[Number(stored)] ?? values[0],
    write: (value) => values.indexOf(value),
  };
}

/** Numbers joined by commas. */
export const numbers: Column<readonly number[]> = {
  read: (stored) => itemsOf(stored).map(Number).filter(Number.isFinite),
  write: (value) => value.join(),
};

/** Codes joined by commas; no code may hold one. */
export const codes: Column<readonly string[]> = { read: itemsOf, write: (value) => value.join() };

function itemsOf(stored: SqlValue): string[] {
  return text
    .read(stored)
    .split(',')
    .filter((item) => item !== '');
}

/** A list whose entries `read` and `write` turn from and into what JSON can hold. An unreadable text reads as no entries. */
export function list<Value, Stored>(entry: {
  read: (stored: Stored) => Value;
  write: (value: Value) => Stored;
}): Column<readonly Value[]> {
  return {
    read: (stored) => {
      const entries = json(stored);
      return Array.isArray(entries) ? entries.map(entry.read) : [];
    },
    write: (value) => JSON.stringify(value.map(entry.write)),
  };
}

/** Small records that belong to a row: each field is stored as it would be in a column of its own. */
export function records<Entry>(
  columns: { readonly [Field in keyof Entry]-?: Column<Entry[Field]> },
): Column<readonly Entry[]> {
  const fields = Object.entries(columns) as [keyof Entry & string, Column<unknown>][];
  return list({
    read: (stored: Readonly<Record<string, SqlValue>>) =>
      Object.fromEntries(fields.map(([field, { read }]) => [field, read(stored[field] ?? null)])) as Entry,
    write: (entry) => Object.fromEntries(fields.map(([field, { write }]) => [field, write(entry[field])])),
  });
}

/** Periods, each as its two ends. */
export const periods: Column<readonly SalePeriod[]> = list({
  read: ([from, to]: readonly [number, number]) => ({ from: date.read(from), to: date.read(to) }),
  write: ({ from, to }) => [from.epochMilliseconds, to.epochMilliseconds] as const,
});

/** A text in several languages. */
export const names: Column<LocalizedNames> = {
  read: (stored) => fromLanguageMap(json(stored)),
  write: (value) => JSON.stringify(toLanguageMap(value)),
};

function json(stored: SqlValue): unknown {
  try {
    return JSON.parse(text.read(stored));
  } catch {
    return undefined;
  }
}
