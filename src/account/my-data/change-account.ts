import { request } from '#core/gateway/request';
import { logException } from '#core/reports/log';
import { refreshUserSession, reloadAccount } from '#core/session/session';
import { session } from '#core/session/session-store';
import { accountReply } from '#records/services/account-reply';
import type { UserAccount } from '#records/user-account';

export async function changeName(field: 'firstName' | 'lastName', name: string): Promise<void> {
  const body = { active: false, [field]: name };
  await change('/rpc/account', body, (account) => account[field] === name);
}

export async function changeEmail(newEmail: string, password: string): Promise<void> {
  const body = { newEmail, passwordPlain: password };
  const isNew = ({ email }: UserAccount) => email.toLowerCase() === newEmail.toLowerCase();
  await change('/rpc/account_edit_mail', body, isNew);
  // The tokens name the address.
  await refreshUserSession().catch(logException);
}

/**
 * Has the account service change something, and reads the account anew. That alone tells what has become of a call without an
 * answer, and of the next try, which the service refuses because the first one did its work.
 */
async function change(path: string, body: object, isDone: (account: UserAccount) => boolean): Promise<void> {
  const call = { service: 'account', path, token: 'AccessToken', body } as const;
  const failure = await request(call, accountReply).then(
    () => undefined,
    (error: unknown) => error,
  );
  await reloadAccount().catch(logException);
  const { account } = session();
  if (failure && !(account && isDone(account))) throw failure;
}
