import type * as v from 'valibot';
import { validAccessToken } from '#core/session/session';
import { session } from '#core/session/session-store';
import { appToken } from '#core/session/user-tokens';
import { readAnswer, type ServiceCall, send } from './http-client';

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
  const bearer = await bearerToken(token);
  return send(call, bearer && `Bearer ${bearer}`);
}

async function bearerToken(kind: RequestTokenType): Promise<string> {
  switch (kind) {
    case 'None':
      return '';
    case 'AccessToken':
      return validAccessToken();
    case 'AccessTokenOrNone':
      return session().accessToken;
    case 'AppToken':
      return appToken();
  }
}
