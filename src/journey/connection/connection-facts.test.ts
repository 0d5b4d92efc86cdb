/*
 * Pins down which remarks of a train are told to the traveller and when another station calls for
 * a warning. Each case builds a small connection from raw fields of the service.
 */
import { expect, test } from 'vitest';
import { exampleConnections } from '#records/connections/example-connections';
import { berthRemarks, hasOtherStation, reservationRemark } from './connection-facts';

/**
 * Each object stands for one train, so an empty one adds a plain second train. Throwing here keeps
 * an unreadable example from passing as an empty result.
 */
function connectionWith(...trains: readonly object[]) {
  const [connection] = exampleConnections(['21:00', '23:00', ...trains]);
  if (!connection) throw new Error('The connection is no longer readable');
  return connection;
}

test.each([
  [['RR', 'RP'], 'RP'],
  [['LW', 'RR'], 'RR'],
  [['LW'], undefined],
])('a train with the remarks %j has the mark %s', (uwagi, mark) => {
  expect(connectionWith({ uwagi }).legs.map(reservationRemark)).toEqual([mark]);
});

test('berths are told where there is one train only', () => {
  const night = { uwagi: ['SW', 'RP', 'LW', 'SW'] };
  expect(berthRemarks(connectionWith(night))).toEqual(['LW', 'SW']);
  expect(berthRemarks(connectionWith(night, {}))).toEqual([]);
});

test.each([
  [{ stacjaWyjazduMeta: 2 }, true],
  [{ stacjaPrzyjazduMeta: 2 }, true],
  [{ stacjaWyjazduMeta: 1, stacjaPrzyjazduMeta: 3 }, false],
])('with %j the traveller is warned of another station: %s', (train, isWarned) => {
  expect(hasOtherStation(connectionWith({}, train))).toBe(isWarned);
});
