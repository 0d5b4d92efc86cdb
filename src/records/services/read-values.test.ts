import * as v from 'valibot';
import { expect, test } from 'vitest';
import { accountList, wholeOr } from './read-values';
import { whole } from './reference-values';

test.each([
  [5100, 5100, 5100],
  [-1, -1, -1],
  [Number.MAX_SAFE_INTEGER, Number.MAX_SAFE_INTEGER, Number.MAX_SAFE_INTEGER],
  [undefined, 0, 5],
  [null, 0, 5],
  [1e300, 'refused', 5],
  [2 ** 53, 'refused', 5],
  [51.5, 'refused', 5],
  ['5100', 'refused', 5],
])(
  'where a whole number belongs, %j is %j in what the operator publishes, and %j where it may be unreadable',
  (sent, published, tolerated) => {
    const read = v.safeParse(whole, sent);
    expect(read.success ? read.output : 'refused').toBe(published);
    expect(v.parse(wholeOr(5), sent)).toBe(tolerated);
  },
);

test.each([
  [[7], [7]],
  [{ reply: [7] }, [7]],
  [null, []],
  [{ reply: null }, []],
  [{}, 'refused'],
  [undefined, 'refused'],
])('where the account service sends a list, %j is %j', (sent, list) => {
  const read = v.safeParse(accountList(v.number()), sent);
  expect(read.success ? read.output : 'refused').toEqual(list);
});
