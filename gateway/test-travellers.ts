import type { Gateway } from './app.ts';
import { readSettings } from './settings.ts';
import { appRequest } from './test-request.ts';

interface Credentials {
  username: string;
  password: string;
}

export const anna: Credentials = { username: 'anna.nowak@example.com', password: 'Peron4-Tor7!' };
export const sam: Credentials = { username: 'sam.reed@example.com', password: 'Coach5-Seat61!' };

async function send(gateway: Gateway, path: string, request: Parameters<typeof appRequest>[1]) {
  const response = await gateway.fetch(appRequest(`/gateway${path}`, request));
  const text = await response.text();
  return { status: response.status, answer: text && JSON.parse(text) };
}

/** Sends a form to the token service with the app's credential, for tests. */
export function postToken(
  gateway: Gateway,
  call: 'token' | 'revoke_token' | 'check_token',
  form: Record<string, string>,
  headers: Record<string, string> = {},
) {
  const basic = `Basic ${Buffer.from(readSettings().clientCredential).toString('base64')}`;
  return send(gateway, `/public/sso/oauth_server/oauth/${call}`, {
    method: 'POST',
    headers: { Authorization: basic, ...headers },
    body: new URLSearchParams(form),
  });
}

export function logIn(gateway: Gateway, credentials: Credentials) {
  return postToken(gateway, 'token', { grant_type: 'password', ...credentials });
}

/** Calls the account service in English with a token, for tests: `call('POST /rpc/account', { … })`. */
export function caller(gateway: Gateway, token: string) {
  return (call: string, body?: object) => {
    const [method = '', path = ''] = call.split(' ');
    return send(gateway, `/private/sso/user_resource${path}`, {
      method,
      headers: { Authorization: `Bearer ${token}`, 'Accept-Language': 'EN' },
      ...(body && { body: JSON.stringify(body) }),
    });
  };
}

export async function signedIn(gateway: Gateway, credentials: Credentials) {
  return caller(gateway, (await logIn(gateway, credentials)).answer.access_token);
}

export async function asApp(gateway: Gateway) {
  const { answer } = await postToken(gateway, 'token', { grant_type: 'client_credentials' });
  return caller(gateway, answer.access_token);
}
