import * as v from 'valibot';
import { environment } from '#core/environment';
import { ApiError } from '#core/gateway/api-error';
import { readAnswer } from '#core/gateway/http-client';
import { send } from '#core/gateway/send';
import { textOr } from '#records/services/read-values';

export interface TokenPair {
  accessToken: string;
  refreshToken: string;
}

const filled = v.pipe(v.string(), v.nonEmpty());

const tokenPair = v.pipe(
  v.object({ access_token: filled, refresh_token: filled }),
  v.transform(
    (answer): TokenPair => ({ accessToken: answer.access_token, refreshToken: answer.refresh_token }),
  ),
);

function postOauth(path: string, fields: Record<string, string>): Promise<string> {
  const authorization = `Basic ${btoa(environment.clientCredential)}`;
  return send({ service: 'oauth', path, body: new URLSearchParams(fields) }, { authorization });
}

export async function passwordGrant(userName: string, password: string): Promise<TokenPair> {
  const fields = { grant_type: 'password', username: userName.toLowerCase(), password };
  return readAnswer(await postOauth('/oauth/token', fields), tokenPair);
}

export async function refreshGrant(refreshToken: string): Promise<TokenPair> {
  const fields = { grant_type: 'refresh_token', refresh_token: refreshToken };
  return readAnswer(await postOauth('/oauth/token', fields), tokenPair);
}

/** A token of the app itself, for calls that need no traveller. */
export async function appToken(): Promise<string> {
  const answer = await postOauth('/oauth/token', { grant_type: 'client_credentials' });
  return readAnswer(answer, v.object({ access_token: filled })).access_token;
}

/** Whether both tokens are revoked. One that outlives its session ends by itself, so a failure stops nothing. */
export async function revokeBoth({ accessToken, refreshToken }: TokenPair): Promise<boolean> {
  const revocations = [accessToken, refreshToken].map((token) => postOauth('/oauth/revoke_token', { token }));
  const results = await Promise.allSettled(revocations);
  return results.every(({ status }) => status === 'fulfilled');
}

/** Whether the gateway still accepts a refresh token. One of which it says nothing counts as accepted. */
export async function isRefreshTokenActive(refreshToken: string): Promise<boolean> {
  try {
    const answer = await postOauth('/oauth/check_token', { token: refreshToken });
    return readAnswer(answer, v.object({ client_id: textOr('') })).client_id !== '';
  } catch (error) {
    return !isTokenRefused(error);
  }
}

/**
 * Whether a token was looked at and turned down. Any other status is the gateway's own: it may be busy, or refuse the app's
 * key, and says nothing of the token.
 */
export function isTokenRefused(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 400 || error.status === 401);
}
