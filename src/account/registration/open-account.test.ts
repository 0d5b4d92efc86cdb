import { beforeEach, expect, test, vi } from 'vitest';
import { onEvent } from '#core/event-bus';
import { errorText } from '#core/gateway/error-text';
import { setLanguage } from '#core/texts/translations';
import { noInvoiceData } from '#records/invoice-data';
import { gateway } from '#test-gateway';
import type { FaultRule } from '../../../gateway/faults/fault-rule';
import { openAccount } from './open-account';
import { registrationRequest } from './registration-request';

const signedUp = vi.fn();
onEvent('AnalyticsSignUpEvent', signedUp);

beforeEach(() => {
  signedUp.mockClear();
  return setLanguage('en');
});

function open(email: string) {
  const entries = { email, password: 'Wagon12-Okno', firstName: 'jan', lastName: 'Lis' };
  const invoice = { wantsInvoice: false, acceptsElectronicInvoices: false, buyer: noInvoiceData };
  return openAccount(registrationRequest({ ...entries, agreedTo: ['terms'] }, invoice, 'uk'));
}

test('an account is opened once, and that is told', async () => {
  await open(' Jan.Lis@example.com ');
  expect(signedUp).toHaveBeenCalledExactlyOnceWith({ method: 'Email and password' });
  const error = await open('jan.lis@example.com').catch((failure) => failure);
  expect(errorText(error)).toMatch(/already an account/);
  expect(signedUp).toHaveBeenCalledOnce();
});

test('whoever gets no account reads the reason, and not what else the answer says', async () => {
  const body = { accountId: -1, error: 'Choose another password.', message: 'REGISTRATION_FAILED' };
  gateway.faults.add({ path: '*/rpc/accountv2', body });
  const error = await open('ewa.lis@example.com').catch((failure) => failure);
  expect(errorText(error)).toBe('Choose another password.');
});

test.each<[Omit<FaultRule, 'path'>, string]>([
  [{ body: { accountId: -1 } }, 'service'],
  [{ body: { accountId: 'none' } }, 'malformed'],
  [{ text: '"OK"' }, 'malformed'],
])('the answer %j opens none', async (answer, kind) => {
  gateway.faults.add({ path: '*/rpc/accountv2', ...answer });
  await expect(open('ewa.lis@example.com')).rejects.toMatchObject({ kind });
  expect(signedUp).not.toHaveBeenCalled();
});
