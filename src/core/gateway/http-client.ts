import * as v from 'valibot';
import { appVersion } from '#core/environment';
import { logException } from '#core/reports/log';
import { currentLanguage } from '#core/texts/translations';
import { compareClocks } from '#core/time/service-clock';
import { ApiError, isBlocking, malformedAnswer, readServiceMessages } from './api-error';
import { gatewayService, type ServiceName } from './gateway-services';
import { gatewayHasAnswered, useGatewayState } from './gateway-state';

export interface ServiceCall {
  service: ServiceName;
  path: string;
  /** The path as logs and reports name it, where the real one tells who the traveller is. */
  namelessPath?: string;
  method?: 'GET' | 'POST' | 'DELETE';
  query?: Record<string, string>;
  /** Form fields, or a value that is sent as JSON. */
  body?: URLSearchParams | object;
  /** How long this call may take, in milliseconds, where that isn't as long as others of its service. */
  timeout?: number;
  /** Gives the call up; it then rejects with the signal's reason. */
  signal?: AbortSignal | undefined;
}

/** What a call says of who sends it. */
export interface Sender {
  /** The traveller's token, if there is one. */
  accessToken?: string;
  /** What the app itself is known by, for calls that need no traveller. */
  authorization?: string;
  apiKey?: string | undefined;
}

/** Sends one call as it is and gives the text of its answer. Any status but 2xx rejects with an `ApiError`. */
export async function sendOnce(call: ServiceCall, sender: Sender = {}): Promise<string> {
  const service = gatewayService(call.service);
  const query = call.query ? `?${new URLSearchParams(call.query)}` : '';
  const timeout = AbortSignal.timeout(call.timeout ?? service.timeout);
  const askedAt = Date.now();
  let response: Response;
  let text: string;
  try {
    response = await fetch(service.url + call.path + query, {
      method: call.method ?? (call.body ? 'POST' : 'GET'),
      headers: headersOf(call, sender),
      signal: call.signal ? AbortSignal.any([call.signal, timeout]) : timeout,
      // For its cache, a browser would also let a call wait until another window has its answer to the same one.
      ...(sender.accessToken && { cache: 'no-store' }),
      ...(call.body && {
        body: call.body instanceof URLSearchParams ? call.body : JSON.stringify(call.body),
      }),
    });
    // Of another call, the answer may come from a cache.
    if (call.body || sender.accessToken) compareClocks(response.headers.get('Date'), askedAt);
    text = await response.text();
  } catch (cause) {
    if (call.signal?.aborted) throw call.signal.reason;
    throw logged(new ApiError('noConnection', titleOf(call), { cause }));
  }
  if (response.ok) return text;
  throw logged(errorOf(call, sender, response.status, text));
}

function headersOf(call: ServiceCall, { accessToken, authorization, apiKey }: Sender): Headers {
  const language = currentLanguage().toUpperCase();
  const headers = new Headers({
    Accept: 'application/json',
    'App-Version': appVersion,
    'Accept-Language': language === 'UK' ? 'UA' : language,
  });
  if (call.body && !(call.body instanceof URLSearchParams)) headers.set('Content-Type', 'application/json');
  const credential = accessToken ? `Bearer ${accessToken}` : authorization;
  if (credential) headers.set('Authorization', credential);
  if (apiKey) headers.set('api_key', apiKey);
  return headers;
}

function errorOf(call: ServiceCall, { accessToken }: Sender, status: number, text: string): ApiError {
  const body = parseJson(text);
  const denied = status === 401 || status === 403;
  const error = new ApiError(denied ? 'accessDenied' : 'service', titleOf(call), {
    status,
    // What the gateway itself says of a token or a key isn't meant for travellers.
    messages: readServiceMessages(body, { failed: !denied }),
    body,
    ...(denied && accessToken && { tokenErrorType: 'InvalidAccessToken' }),
  });
  if (isBlocking(error)) useGatewayState.setState({ stoppedBy: error });
  return error;
}

/** Names the call in logs: without its query and its body, which may hold secrets. */
function titleOf({ method, body, service, path, namelessPath = path }: ServiceCall): string {
  return `${method ?? (body ? 'POST' : 'GET')} ${service}${namelessPath}`;
}

function logged(error: ApiError): ApiError {
  logException(error.message, 'HTTP error');
  return error;
}

/** The text as JSON, undefined where it is none. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/**
 * Reads the text of an answer by a schema. An answer that doesn't fit it is `malformed`; one that names errors, though its
 * status was a good one, fails with these.
 */
export function readAnswer<const Schema extends v.GenericSchema>(
  text: string,
  schema: Schema,
): v.InferOutput<Schema> {
  const body = parseJson(text);
  const messages = readServiceMessages(body);
  if (messages.length > 0) throw logged(new ApiError('service', 'answer', { status: 200, messages, body }));
  const answer = v.safeParse(schema, body);
  if (answer.success) {
    gatewayHasAnswered();
    return answer.output;
  }
  throw malformedAnswer('answer', answer.issues[0], text);
}
