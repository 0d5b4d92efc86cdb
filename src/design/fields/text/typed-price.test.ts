/*
 * Checks that a typed price is rounded to whole złoty and capped at 300, or is undefined when
 * unreadable.
 */
import { expect, test } from 'vitest';
import { readPriceLimit } from './typed-price';

test.each([
  ['49', 49],
  ['49,90', 50],
  ['49.4 zł', 49],
  ['0', 0],
  ['300', 300],
  ['1 200', 300],
  ['1,200', undefined],
  ['-5', undefined],
  ['tanio', undefined],
  ['', undefined],
])('"%s" limits the price to %s', (text, limit) => expect(readPriceLimit(text)).toBe(limit));
