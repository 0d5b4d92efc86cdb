import { expect, test } from 'vitest';
import { isForeign, type StationCode, stationCode, stationCodeOf } from './station-code';

test.each<[StationCode['kind'], number | undefined, number]>([
  ['ibnr', 5100, 5100],
  ['ibnr', 51_000, -1],
  ['ibnr', -1, -1],
  ['ibnr', undefined, 0],
  ['station', 0, 0],
  ['eva', 8_000_261, 8_000_261],
  ['eva', 800_026, -1],
  ['epa', 51_000_281, -1],
])('as a code of the kind "%s" %j counts as %j', (kind, value, counted) => {
  expect(stationCode(kind, value)).toEqual({ kind, value: counted });
});

test.each([
  [1234, 'ibnr', false],
  [5_100_028, 'eva', false],
  [8_000_261, 'eva', true],
  [12_345, 'eva', false],
])('%j is a code of the kind "%s"; abroad: %j', (value, kind, foreign) => {
  const code = stationCodeOf(value);
  expect(code.kind).toBe(kind);
  expect(isForeign(code)).toBe(foreign);
});
