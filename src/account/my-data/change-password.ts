import { ApiError, isRefusal } from '#core/gateway/api-error';
import { readAnswer } from '#core/gateway/http-client';
import { withAccessToken } from '#core/gateway/request';
import { send } from '#core/gateway/send';
import { logException } from '#core/reports/log';
import { endSession, logIn, replaceSession, validAccessToken } from '#core/session/session';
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
  const passwords = { newPassword, oldPassword };
  return withAccessToken(await validAccessToken(), (accessToken) =>
    replaceSession(() => changeAndLogIn(accessToken, email, passwords)),
  );
}

interface Passwords {
  readonly newPassword: string;
  readonly oldPassword: string;
}

async function changeAndLogIn(accessToken: string, email: string, passwords: Passwords): Promise<boolean> {
  const failure = await askForChange(accessToken, passwords);
  try {
    await logIn(email, passwords.newPassword);
    return true;
  } catch (error) {
    logException(error);
    if (failure) throw isTokenRefused(error) ? failure : unknownOutcome(error);
    await endSession();
    return false;
  }
}

/** Gives the failure of a call that may have done its work all the same: only a login with the new password tells. */
async function askForChange(accessToken: string, body: Passwords): Promise<unknown> {
  const isOffline = !navigator.onLine;
  const call = { service: 'account', path: '/rpc/password_change', timeout: 15_000, body } as const;
  try {
    readAnswer(await send(call, { accessToken }), accountReply);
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
