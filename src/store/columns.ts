import type { SqlValue } from '@sqlite.org/sqlite-wasm';
import { fromMillisecondsSinceEpoch, type VxcDateTime } from '../core/time/warsaw-time';

/** How a value of the app lies in a column of the database. */
export interface Column<Value> {
  read(stored: SqlValue): Value;
  write(value: Value): SqlValue;
}

export const text: Column<string> = { read: (stored) => String(stored ?? ''), write: (value) => value };

export const whole: Column<number> = { read: (stored) => Number(stored ?? 0), write: (value) => value };

export const flag: Column<boolean> = { read: (stored) => stored === 1, write: (value) => (value ? 1 : 0) };

export const optionalDate: Column<VxcDateTime | undefined> = {
  read: (stored) => (stored === null ? undefined : fromMillisecondsSinceEpoch(Number(stored))),
  write: (value) => value?.epochMilliseconds ?? null,
};
