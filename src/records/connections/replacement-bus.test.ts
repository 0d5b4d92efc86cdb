import { expect, test } from 'vitest';
import { isReplacementBus } from './replacement-bus';

test.each([
  ['zka', 9102, true],
  ['ZKA', 0, true],
  ['VXC', 601, true],
  ['VXA', 699, true],
  ['VXC', 800, true],
  ['VXC', 899, true],
  ['VXC', 600, false],
  ['VXC', 700, false],
  ['VXC', 799, false],
  ['VXC', 900, false],
])('whether %s %i is a bus in the place of a train: %s', (category, trainNumber, isBus) => {
  expect(isReplacementBus({ category, trainNumber })).toBe(isBus);
});
