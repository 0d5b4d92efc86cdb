import { ApiError, isRefusal } from '#core/gateway/api-error';
import { request } from '#core/gateway/request';
import { logException } from '#core/reports/log';
import { endSession, logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { isTokenRefused } from '#core/session/user-tokens';
import { t } from '#core/texts/translations';
import { accountReply } from '#records/services/account-reply';

/**
 * Changes the password. That ends all sessions of the account, so the traveller is logged in again with the new one. Answers
 * whether they are; if not, the password has changed all the same.
 */
export async function changePassword(oldPassword: string, newPassword: string): Promise<boolean> {
  const email = session().account?.email ?? '';
  const failure = await askForChange({ newPassword, oldPassword });
  try {
    await logIn(email, newPassword);
    return true;
  } catch (error) {
    logException(error);
    if (failure) throw isTokenRefused(error) ? failure : unknownOutcome(error);
    await endSession();
    return false;
  }
}

/** Gives the failure of a call that may have done its work all the same: only a login with the new password tells. */
async function askForChange(body: { newPassword: string; oldPassword: string }): Promise<unknown> {
  const isOffline = !navigator.onLine;
  const path = '/rpc/password_change';
  try {
    await request({ service: 'account', path, token: 'AccessToken', timeout: 15_000, body }, accountReply);
    return undefined;
  } catch (failure) {
    if (isOffline || isRefusal(failure)) throw failure;
    return failure;
  }
}

function unknownOutcome(cause: unknown): ApiError {
  return new ApiError('noConnection', 'password_change', {
    messages: [{ code: 0, texts: t('passwordMaybeChanged') }],
    cause,
  });
}
