import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { station } from '#records/stations/station';
import { type StationCode, stationCode } from '#records/stations/station-code';
import { database } from './connection/database';
import { referenceTasks } from './reference-update';
import { stationDirectory } from './station-directory';
import { replaceAll } from './table';
import { stations } from './tables/station-table';

const sent = [
  { nazwa: 'Kraków Główny', kod: 40, kodEPA: 5150040, kodEVA: 5100040 },
  { nazwa: 'Kraków, autobus', kod: 41, kodEPA: 0, kodEVA: 5100040 },
  { nazwa: 'München Hbf', kod: 0, kodEPA: 8050261, kodEVA: 8000261 },
];

beforeAll(async () => {
  const read = sent.map((entry) => v.parse(station, { ...entry, kodAglomeracji: 0, wymianaAglomeracja: 0 }));
  await replaceAll(stations, read);
});

test('when the table cannot be read, whoever asks is told, and the next one has it read again', async () => {
  await database.run('ALTER TABLE Stations RENAME TO Elsewhere');
  await expect(stationDirectory()).rejects.toThrow('no such table');
  await database.run('ALTER TABLE Elsewhere RENAME TO Stations');
  expect((await stationDirectory()).stations).toHaveLength(sent.length);
});

test.each<[StationCode['kind'], number, string | undefined]>([
  ['ibnr', 40, 'Kraków Główny'],
  ['station', 41, 'Kraków, autobus'],
  ['eva', 5100040, 'Kraków Główny'],
  ['eva', 8000261, 'München Hbf'],
  ['epa', 8050261, 'München Hbf'],
  ['epa', 0, undefined],
  ['ibnr', 42, undefined],
])('the code %s %i names %s', async (kind, value, name) => {
  const directory = await stationDirectory();
  expect(directory.find(stationCode(kind, value))?.name).toBe(name);
});

test('the stations are read once for everybody, until the operator sends new ones', async () => {
  const [one, other] = await Promise.all([stationDirectory(), stationDirectory()]);
  expect(other).toBe(one);
  await referenceTasks.find(({ name }) => name === stations.name)?.update();
  const { find } = await stationDirectory();
  expect(find(stationCode('ibnr', 41))).toBeUndefined();
  expect(find(stationCode('ibnr', 242))?.name).toBe('Warszawa Centralna');
});
