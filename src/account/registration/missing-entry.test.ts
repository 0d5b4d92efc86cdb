import { expect, test } from 'vitest';
import type { TextKey } from '#core/texts/text-keys';
import { type Entries, missingEntry } from './missing-entry';

const complete: Entries = {
  email: 'Anna.Nowak@example.com',
  repeatedEmail: 'anna.nowak@example.com',
  password: 'Peron4-Tor7!',
  firstName: 'Anna',
  lastName: 'Nowak',
  agreedTo: ['terms'],
};

test.each<[Partial<Entries>, TextKey | undefined, TextKey | undefined]>([
  [{}, undefined, undefined],
  [{ email: 'anna@example', password: '' }, undefined, 'loginBtnDisabled1'],
  [{ repeatedEmail: 'ana.nowak@example.com' }, undefined, 'repeatEmail'],
  [{ password: `Aa1${'b'.repeat(30)}`, lastName: '' }, undefined, 'createPassword'],
  [{ firstName: 'Олена' }, undefined, 'enterFirstName'],
  [{ lastName: 'N' }, 'wantInvoice', 'enterLastName'],
  [{ agreedTo: [] }, 'wantInvoice', 'wantInvoice'],
  [{ agreedTo: ['profiling', 'notifications'] }, undefined, 'validationAgreement'],
])('with %j, and "%s" missing for the invoice, the button says "%s"', (changed, forInvoice, text) => {
  expect(missingEntry({ ...complete, ...changed }, forInvoice)).toBe(text);
});
