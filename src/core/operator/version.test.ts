import { expect, test } from 'vitest';
import { isNewer } from './version';

test.each([
  ['3.0.18', true],
  ['3.1.0', true],
  ['10.0.0', true],
  ['3.1.0-beta.2', true],
  ['3.0.17', false],
  ['3.0.17+999', false],
  ['3.0.17-beta', false],
  ['3.0.9', false],
  ['2.9.99', false],
  ['', false],
  ['4', false],
  ['v4.0.0', false],
  ['4.0.0.0', false],
  ['null', false],
])('whether "%s" is newer than 3.0.17+737: %s', (version, newer) => {
  expect(isNewer(version, '3.0.17+737')).toBe(newer);
});

test('a release is newer than what led to it, and the tenth beta newer than the second', () => {
  expect(isNewer('3.0.17', '3.0.17-beta.10')).toBe(true);
  expect(isNewer('3.0.17-beta.10', '3.0.17-beta.2')).toBe(true);
});
