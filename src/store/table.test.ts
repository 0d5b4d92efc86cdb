import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { type AppConfiguration, defaultConfiguration } from '#records/app-configuration';
import { database } from './connection/database';
import { find, replaceAll } from './table';
import { railwayCompanies } from './tables/reference-tables';
import { configurations } from './tables/tables';

const stored: AppConfiguration = {
  ...defaultConfiguration,
  operatorName: "Kolvena 'Żółć'",
  appStop: true,
  tradeBreakFrom: warsawTime(2024, 10, 27, 2, 30),
};

/** Dates hide what they hold, so they are compared as texts. */
function plain(value: unknown): unknown {
  return JSON.parse(JSON.stringify(value));
}

test('a record is read as it was stored, with its dates, flags and missing values', async () => {
  await replaceAll(configurations, [defaultConfiguration]);
  await replaceAll(configurations, [stored]);
  expect(plain(await find(configurations))).toEqual(plain([stored]));
});

test('a table keeps what it held when one of the new records cannot be stored', async () => {
  await replaceAll(configurations, [stored]);
  const incomplete = { ...defaultConfiguration, operatorName: null } as unknown as AppConfiguration;
  await expect(replaceAll(configurations, [defaultConfiguration, incomplete])).rejects.toThrow('NOT NULL');
  expect(await find(configurations)).toMatchObject([{ operatorName: stored.operatorName }]);

  await replaceAll(configurations, [defaultConfiguration]);
  expect(await find(configurations)).toMatchObject([{ operatorName: defaultConfiguration.operatorName }]);
});

test('whoever reads a table while it is replaced finds all of the old or all of the new records', async () => {
  const company = { code: 1, name: 'Koleje', startDate: '', stopDate: '', updatedOn: undefined };
  await replaceAll(railwayCompanies, [company]);
  const before = find(railwayCompanies);
  const replacing = replaceAll(railwayCompanies, [company, company, company]);
  const during = find(railwayCompanies);
  await replacing;
  expect([await before, await during].map(({ length }) => length)).toEqual([1, 3]);
});

test('a table that is replaced keeps its indexes and triggers, and those that refer to it find it', async () => {
  await database.run(`
    CREATE TABLE Carriages (company INTEGER REFERENCES RailwayCompany ON DELETE SET NULL);
    CREATE TRIGGER Renamed AFTER UPDATE ON RailwayCompany BEGIN DELETE FROM Carriages; END`);
  const schema = () =>
    database.select(
      `SELECT type, name, tbl_name, replace(sql, '"', '') AS sql FROM sqlite_schema ORDER BY name`,
    );
  const before = await schema();
  await replaceAll(railwayCompanies, []);
  await replaceAll(railwayCompanies, []);
  expect(await schema()).toEqual(before);
});
