import { eventBusFire } from '#core/event-bus';
import { ApiError } from '#core/gateway/api-error';
import { request } from '#core/gateway/request';
import { accountReply } from '#records/services/account-reply';
import type { registrationRequest } from './registration-request';

/** Asks for an account. It can be used once the traveller has followed the link in the e-mail that is sent to them. */
export async function openAccount(body: ReturnType<typeof registrationRequest>): Promise<void> {
  const call = { service: 'account', path: '/rpc/accountv2', token: 'AppToken', body } as const;
  const { accountId } = await request(call, accountReply);
  if (accountId && accountId < 0) throw new ApiError('service', 'No account was opened');
  eventBusFire('AnalyticsSignUpEvent', { method: 'Email and password' });
}
