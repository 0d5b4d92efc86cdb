import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { type AppConfiguration, defaultConfiguration } from '#records/app-configuration';
import { find, replaceAll } from './table';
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
});
