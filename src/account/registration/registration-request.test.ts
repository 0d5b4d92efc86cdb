import { expect, test } from 'vitest';
import type { AppLanguage } from '#core/texts/language';
import { type InvoiceData, noInvoiceData } from '#records/invoice-data';
import { askedConsents, type Registration, registrationRequest } from './registration-request';

const anna: Registration = {
  email: 'anna.nowak@example.com',
  password: ' Peron4 ',
  firstName: 'Anna',
  lastName: 'Nowak',
  agreedTo: ['terms'],
};

const company: InvoiceData = { ...noInvoiceData, kind: 'company', vatNumber: '5260250972' };
const none = { wantsInvoice: false, acceptsElectronicInvoices: true, buyer: company };

function consent(consentTypeId: number, approval: boolean) {
  return { approval, consentTypeId, version: 0, notes: '', id: 0 };
}

test('an account is asked for without an invoice, though one was filled in', () => {
  expect(registrationRequest(anna, none, 'pl')).toEqual({
    account: {
      password: ' Peron4 ',
      email: 'anna.nowak@example.com',
      firstName: 'Anna',
      lastName: 'Nowak',
      language: 'pl',
      source: 2,
      type: 1,
    },
    consent: { consents: [consent(1, true), consent(2, false), consent(3, false), consent(6, false)] },
  });
});

test('a wanted invoice comes with its buyer and the consent to get it by e-mail', () => {
  const request = registrationRequest(
    { ...anna, agreedTo: askedConsents },
    { ...none, wantsInvoice: true },
    'de',
  );
  expect(request).toMatchObject({
    consent: { consents: [1, 2, 3, 6, 5].map((type) => consent(type, true)) },
    address: { addressType: 2, nip: '5260250972' },
  });
});

test.each<[Partial<Registration>, AppLanguage, object]>([
  [{ email: ' Anna@Example.com ' }, 'en', { email: 'Anna@Example.com', language: 'en' }],
  [
    { firstName: ' anna maria ', lastName: 'śliwa-Nowak' },
    'pl',
    { firstName: 'Anna maria', lastName: 'Śliwa-Nowak' },
  ],
  [{}, 'uk', { language: 'UA' }],
])('%j in the language "%s" is sent as %j', (entered, language, account) => {
  expect(registrationRequest({ ...anna, ...entered }, none, language).account).toMatchObject(account);
});
