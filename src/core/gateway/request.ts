import type * as v from 'valibot';
import { replaceAccessToken, validAccessToken } from '#core/session/session';
import { session } from '#core/session/session-store';
import { appToken } from '#core/session/user-tokens';
import { ApiError } from './api-error';
import { readAnswer, type Sender, type ServiceCall } from './http-client';
import { send } from './send';

/** Whose token a call carries: none, the traveller's, the traveller's if there is one, or the app's own. */
export type RequestTokenType = 'None' | 'AccessToken' | 'AccessTokenOrNone' | 'AppToken';

export interface GatewayCall extends ServiceCall {
  token?: RequestTokenType;
}

/** Calls a service of the gateway and reads its answer by the schema. Every failure is an `ApiError`. */
export async function request<const Schema extends v.GenericSchema>(
  call: GatewayCall,
  answer: Schema,
): Promise<v.InferOutput<Schema>> {
  return readAnswer(await requestText(call), answer);
}

/** Calls a service whose answer is a plain text, or is read by somebody else. */
export async function requestText({ token = 'None', ...call }: GatewayCall): Promise<string> {
  const sender = await senderBy(token);
  if (!sender.accessToken) return send(call, sender);
  return withAccessToken(sender.accessToken, (accessToken) => send(call, { accessToken }));
}

/**
 * Makes a call with the traveller's token. Where that is refused before its time, their session may have ended elsewhere: the
 * renewal finds out. With a new token the call is made once more, which is safe for every call, as the refused one never got
 * past the gateway.
 */
export async function withAccessToken<Answer>(
  accessToken: string,
  call: (accessToken: string) => Promise<Answer>,
): Promise<Answer> {
  try {
    return await call(accessToken);
  } catch (error) {
    const isRefused = error instanceof ApiError && error.status === 401;
    const replacement = isRefused && (await replaceAccessToken(accessToken));
    if (!replacement) throw error;
    return call(replacement);
  }
}

async function senderBy(token: RequestTokenType): Promise<Sender> {
  switch (token) {
    case 'None':
      return {};
    case 'AccessToken':
      return { accessToken: await validAccessToken() };
    case 'AccessTokenOrNone':
      return { accessToken: session().accessToken };
    case 'AppToken':
      return { authorization: `Bearer ${await appToken()}` };
  }
}
