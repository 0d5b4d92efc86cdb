import { beforeAll, expect, test } from 'vitest';
import { setLanguage, t } from '#core/texts/translations';
import { exampleTariff } from '#travel/example-tariff';
import { newPassenger } from '#travel/party/passenger';
import { companyWithCode, validateCompanyCode, withRailwayCompany } from './railway-companies';

beforeAll(() => setLanguage('en'));

const companies = [
  { code: 0, name: 'None', startDate: '', stopDate: '', updatedOn: undefined },
  { code: 11, name: 'Regiovia', startDate: '', stopDate: '', updatedOn: undefined },
] as const;

test.each([
  ['', 'Required'],
  ['1a', 'Numeric'],
  ['1', 'BadRailwayCompanyCode'],
  ['-1', 'BadRailwayCompanyCode'],
  ['11', undefined],
])('the company code "%s" is told to be %s', (typed, problem) => {
  const message = problem && t(`validation${problem}` as 'validationRequired');
  expect(validateCompanyCode(companies)(typed)).toBe(message);
  expect(companyWithCode(companies, typed)?.name).toBe(problem ? undefined : 'Regiovia');
});

test('a company employs those who travel on its discounts, and nobody else', async () => {
  const { discounts } = await exampleTariff();
  const passengerWith = (wanted: number) =>
    newPassenger(
      'adult',
      discounts.find(({ code }) => code === wanted),
    );
  const party = [{ ...passengerWith(1400), railwayCompany: companies[0] }, passengerWith(1010)];
  const bound = withRailwayCompany(party, companies[1]);
  expect(bound.map(({ railwayCompany }) => railwayCompany?.code)).toEqual([11, undefined]);
});
