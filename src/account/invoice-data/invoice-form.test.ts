import { expect, test } from 'vitest';
import { noInvoiceData } from '#records/invoice-data';
import { missingForInvoice } from './invoice-form';

const filled = { company: 'Wisła', street: 'Długa', houseNumber: '12', postCode: '00-238', city: 'Warszawa' };
const company = { ...noInvoiceData, ...filled, kind: 'company', vatNumber: '5260250972' } as const;

test.each([
  ['nothing, where none is wanted', undefined, { wantsInvoice: false }],
  ['the consent', 'validationAcceptEInvoice', { acceptsElectronicInvoices: false }],
  [
    'the consent first',
    'validationAcceptEInvoice',
    { acceptsElectronicInvoices: false, buyer: noInvoiceData },
  ],
  ['the buyer', 'invoiceCorrectData', { buyer: noInvoiceData }],
  ['nothing', undefined, {}],
])('an invoice lacks %s', (_, missing, differences) => {
  const wish = { wantsInvoice: true, acceptsElectronicInvoices: true, buyer: company, ...differences };
  expect(missingForInvoice(wish)).toBe(missing);
});
