import * as v from 'valibot';
import { request } from '#core/gateway/request';
import { textOr } from '#records/services/read-values';

/** Has a link for a new password sent to the traveller, and gives what the service says of it. */
export async function resetPassword(email: string): Promise<string> {
  const call = {
    service: 'account',
    path: '/rpc/reset_password',
    token: 'AppToken',
    body: { email },
  } as const;
  const { message } = await request(call, v.object({ message: textOr('') }));
  return message;
}
