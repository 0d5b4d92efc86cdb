import { replaceEqualDeep } from '@tanstack/react-query';

/** The new value, with every part of the old one in it that says the same. If all of it does, that is the old one itself. */
export function keepSame<Value>(before: Value, after: Value): Value {
  return replaceEqualDeep(before, after);
}

/** Whether two values say the same, whether or not they are one object. */
export function isSameValue(one: unknown, other: unknown): boolean {
  return keepSame(one, other) === one;
}
