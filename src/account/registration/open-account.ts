import * as v from 'valibot';
import { eventBusFire } from '#core/event-bus';
import { ApiError, readServiceMessages } from '#core/gateway/api-error';
import { request } from '#core/gateway/request';
import { accountReply } from '#records/services/account-reply';
import type { registrationRequest } from './registration-request';

/** Asks for an account. It can be used once the traveller has followed the link in the e-mail that is sent to them. */
export async function openAccount(body: ReturnType<typeof registrationRequest>): Promise<void> {
  const call = { service: 'account', path: '/rpc/accountv2', token: 'AppToken', body } as const;
  const { accountId } = await request(call, accountReply).catch(giveReason);
  if (accountId && accountId < 0) throw new ApiError('service', 'No account was opened');
  eventBusFire('AnalyticsSignUpEvent', { method: 'Email and password' });
}

const withReason = v.object({ error: v.unknown() });

/** Here the reason stands in `error`, also where the answer has a `message` besides. */
function giveReason(failure: unknown): never {
  const isRefused = failure instanceof ApiError && failure.kind === 'service' && failure.status < 500;
  if (!isRefused || !v.is(withReason, failure.body)) throw failure;
  const { status, body } = failure;
  const messages = readServiceMessages({ error: body.error });
  throw messages.length > 0
    ? new ApiError('service', 'No account was opened', { status, messages, body })
    : failure;
}
