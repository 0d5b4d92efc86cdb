import * as v from 'valibot';
import { expect, test } from 'vitest';
import {
  accountAddressRequest,
  addressLines,
  buyerName,
  type InvoiceData,
  isComplete,
  noInvoiceData,
  storedInvoiceData,
  vatIdOf,
  withCountry,
  withKind,
  withVatNumber,
} from './invoice-data';

const address = {
  street: 'Długa',
  houseNumber: '12',
  apartmentNumber: '',
  postCode: '00-238',
  city: 'Warszawa',
};
const person: InvoiceData = {
  ...noInvoiceData,
  ...address,
  kind: 'personal',
  firstName: 'Anna',
  lastName: 'Nowak',
};
const company: InvoiceData = {
  ...noInvoiceData,
  ...address,
  kind: 'company',
  company: 'Wisła',
  vatNumber: '526-025-09-72',
};
const foreign: InvoiceData = {
  ...company,
  kind: 'foreign',
  company: 'Elbe',
  vatNumber: '129273398',
  countryCode: 'de',
};

test.each([
  ['de', '129273398', 'DE129273398'],
  ['de', 'DE129273398', 'DE129273398'],
  ['de', ' de 129 273 398 ', 'DE129273398'],
  ['nl', 'NL 0012.34.567.B-01', 'NL001234567B01'],
  ['gr', 'EL 123456789', 'GR123456789'],
  ['fr', 'XX999999999', 'FRXX999999999'],
  ['fr', 'FRXX999999999', 'FRXX999999999'],
  ['at', '', ''],
])('the foreign number of "%s", typed "%s", is sent as "%s"', (countryCode, typed, sent) => {
  expect(vatIdOf(withVatNumber({ ...foreign, countryCode }, typed))).toBe(sent);
  expect(vatIdOf(withCountry({ ...foreign, countryCode: '', vatNumber: typed }, countryCode))).toBe(sent);
});

test('another kind of buyer keeps the address in Poland, and nothing that belongs to the former one', () => {
  expect(withKind(company, 'company')).toBe(company);
  expect(withKind(company, 'personal')).toEqual({ ...noInvoiceData, ...address, kind: 'personal' });
  expect(withKind(person, 'company')).toEqual({ ...noInvoiceData, ...address, kind: 'company' });
  expect(withKind(company, 'foreign')).toEqual({ ...noInvoiceData, kind: 'foreign', countryCode: '' });
  expect(withKind(foreign, 'personal')).toEqual({ ...noInvoiceData, kind: 'personal' });
  expect(withKind({ ...person, countryCode: 'de' }, 'company')).toEqual({
    ...noInvoiceData,
    kind: 'company',
  });
});

test.each<[string, boolean, InvoiceData]>([
  ['a person', true, person],
  ['a person without a last name', false, { ...person, lastName: '' }],
  ['a company', true, company],
  ['a company without a number', false, { ...company, vatNumber: '' }],
  ['a company without a name', false, { ...company, company: '' }],
  ['a company without a street', false, { ...company, street: '' }],
  ['a foreign company', true, foreign],
  ['a company from outside the EU', false, { ...foreign, countryCode: 'us' }],
  ['a foreign company without a country', false, { ...foreign, countryCode: '' }],
  ['an address of nobody', false, { ...person, kind: 'none' }],
])('%s is complete: %s', (_, expected, buyer) => {
  expect(isComplete(buyer)).toBe(expected);
});

const stored = {
  name: 'Wisła',
  firstName: 'Anna',
  lastName: 'Nowak',
  nip: 'PL5260250972',
  street: 'Długa',
  houseNumber: '12',
  apartmentNumber: null,
  zipCode: '00-238',
  city: 'Warszawa',
  country: { id: 1, name: 'Polska', shortName: 'PL' },
  addressType: { id: 2, name: 'firmowy', requiredScope: '' },
};
const kind = (id: number, name = '') => ({ addressType: { id, name, requiredScope: '' } });
const germany = { country: { id: 2, name: 'Niemcy', shortName: 'DE' } };

test.each<[object, Partial<InvoiceData>]>([
  [{}, { ...company, vatNumber: '5260250972' }],
  [
    { addressType: null, country: null },
    { ...company, vatNumber: '5260250972' },
  ],
  [kind(0, 'Firmowy'), { kind: 'company' }],
  [kind(0, 'osobisty'), person],
  [kind(1), person],
  [kind(0, 'unknown'), { kind: 'none' }],
  [
    { ...kind(3), ...germany, nip: 'DE129273398' },
    { ...foreign, company: 'Wisła' },
  ],
  [
    { ...kind(3), country: null, nip: '1' },
    { kind: 'foreign', countryCode: '', vatNumber: '1' },
  ],
])('the stored address with %j is read as %j', (differences, buyer) => {
  expect(v.parse(storedInvoiceData, { ...stored, ...differences })).toMatchObject(buyer);
});

test.each([kind(5), { nip: 5260250972 }, { country: 'PL' }])('%j is no address', (differences) => {
  expect(v.is(storedInvoiceData, { ...stored, ...differences })).toBe(false);
});

test('what is stored is what was sent', () => {
  const { addressType, countryCode, ...request } = accountAddressRequest(foreign);
  expect(request).toMatchObject({ id: 0, name: 'Elbe', nip: 'DE129273398', foreignNip: false });
  const answer = { ...request, ...kind(addressType), country: { shortName: countryCode } };
  expect(v.parse(storedInvoiceData, answer)).toEqual(foreign);
});

test('an address has its lines', () => {
  expect([buyerName({ ...company, company: ' Wisła ' }), ...addressLines(company)]).toEqual([
    'Wisła',
    'Długa 12',
    '00-238 Warszawa',
  ]);
  expect(buyerName(person)).toBe('Anna Nowak');
  expect(addressLines({ ...person, apartmentNumber: '4' })).toContain('Długa 12/4');
});
