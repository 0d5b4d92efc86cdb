import { expect, test } from 'vitest';
import { isShortChange } from '#records/connections/connection';
import { exampleConnections } from '#records/connections/example-connections';
import {
  berthRemarks,
  canMissChange,
  changeMinutes,
  hasOtherStation,
  reservationRemark,
} from './connection-facts';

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

test.each([
  ['08:09', 9, true, true],
  ['08:10', 10, true, false],
  ['08:11', 11, false, false],
])('whoever arrives at 8:00 and goes on at %s has %i minutes', (goesOn, minutes, isShort, isMissable) => {
  const connection = connectionWith(
    { dataPrzyjazdu: '2026-03-05 08:00' },
    { dataWyjazdu: `2026-03-05 ${goesOn}`, dataPrzyjazdu: '2026-03-05 09:00' },
    { dataWyjazdu: '2026-03-05 09:30' },
  );
  expect(changeMinutes(connection)).toEqual([minutes, 30]);
  expect(isShortChange(minutes)).toBe(isShort);
  expect(canMissChange(connection)).toBe(isMissable);
});

test('nobody misses a change on a direct train', () => {
  expect(canMissChange(connectionWith({}))).toBe(false);
});
