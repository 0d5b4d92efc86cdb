/*
 * Checks that the message for a typed company code and the lookup of the company agree: a code has
 * either a problem or a company.
 */
import { beforeAll, expect, test } from 'vitest';
import { setLanguage, t } from '#core/texts/translations';
import { companyWithCode, validateCompanyCode } from './railway-companies';

beforeAll(() => setLanguage('en'));

/**
 * Code 0 matters here: Number('') is 0 too, so without its own check an empty field would find
 * "None".
 */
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
