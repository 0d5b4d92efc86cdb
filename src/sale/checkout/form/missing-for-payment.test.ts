import { expect, test } from 'vitest';
import type { TextKey } from '#core/texts/text-keys';
import { missingForPayment, type PaymentEntries, validatePayer } from './missing-for-payment';

test.each([
  ['Anna Nowak', true],
  ['Jan Maria Rokita-Żyła', true],
  ['Anna', false],
  [' Anna Nowak', false],
  ['Anna  Nowak', false],
  ['Anna Nowak-', false],
  ['Anna -Nowak', false],
  ['Anna Nowak 2', false],
  ['Олена Коваль', false],
  ['', false],
])('"%s" can stand on a ticket: %s', (name, isGood) => expect(!validatePayer(name)).toBe(isGood));

const complete: PaymentEntries = { name: 'Anna Nowak', acceptsTerms: true, type: 'Blik', blikCode: '482905' };
const blank: PaymentEntries = { name: '', acceptsTerms: false, type: undefined, blikCode: '' };

test.each<[Partial<PaymentEntries>, Parameters<typeof missingForPayment>[1], TextKey | undefined]>([
  [{}, {}, undefined],
  [blank, { forInvoice: 'invoiceCorrectData' }, 'errClientName'],
  [{ name: 'Олена Коваль' }, { isNameFixed: true }, undefined],
  [{ acceptsTerms: false }, { forInvoice: 'invoiceCorrectData' }, 'invoiceCorrectData'],
  [{ acceptsTerms: false, type: undefined }, {}, 'validationAgreement'],
  [{ type: undefined }, {}, 'validationPaymentMethod'],
  [{ blikCode: '48290' }, {}, 'errBlikCode'],
  [{ blikCode: '-48290' }, {}, 'errBlikCode'],
  [{ blikCode: '', type: 'P24WebView' }, {}, undefined],
  [{ type: undefined }, { isFree: true, forInvoice: 'invoiceCorrectData' }, undefined],
  [{ acceptsTerms: false }, { isFree: true }, 'validationAgreement'],
])('with %j and %j the button asks for %s', (changed, terms, text) => {
  expect(missingForPayment({ ...complete, ...changed }, terms)).toBe(text);
});
