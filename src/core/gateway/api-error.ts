import * as v from 'valibot';
import type { ApiMessage } from '#records/services/api-message';

/**
 * - `noConnection`: no answer, or none in time
 * - `accessDenied`: the service refused the token or the key
 * - `malformed`: an answer that can't be read
 * - `noApiKeys`: no API key is held and none could be had
 * - `service`: the service says what is wrong, in `messages`
 */
export type ApiErrorKind = 'noConnection' | 'accessDenied' | 'malformed' | 'noApiKeys' | 'service';

/** What was wrong with the traveller's token, where that made a call fail. */
export type RequestTokenErrorType = 'InvalidAccessToken' | 'TokenNotFound' | 'FailedToRegenerateAccessToken';

interface Details {
  status?: number;
  messages?: readonly ApiMessage[];
  body?: unknown;
  tokenErrorType?: RequestTokenErrorType;
  cause?: unknown;
}

/** Every failed call of the gateway ends as one of these. */
export class ApiError extends Error {
  override readonly name = 'ApiError';
  readonly kind: ApiErrorKind;
  /** The HTTP status, 0 without an answer. */
  readonly status: number;
  readonly messages: readonly ApiMessage[];
  readonly body: unknown;
  readonly tokenErrorType: RequestTokenErrorType | undefined;

  constructor(
    kind: ApiErrorKind,
    title: string,
    { status = 0, messages = [], body, tokenErrorType, cause }: Details = {},
  ) {
    super(`${title}: ${kind}${status ? ` ${status}` : ''}`, { cause });
    this.kind = kind;
    this.status = status;
    this.messages = messages;
    this.body = body;
    this.tokenErrorType = tokenErrorType;
  }
}

/** By these a gateway says that it can't ask the service now. What it writes beside them is no reason of the service's. */
const passingStatuses = [404, 408, 429];

/**
 * Whether a service has looked at a call and said no: then nothing was done, and the same call would be refused again. Only an
 * answer that gives a reason is a refusal. After any other failure, what has become of the call has to be found out.
 */
export function isRefusal(error: unknown): error is ApiError {
  if (!(error instanceof ApiError) || error.kind !== 'service') return false;
  return error.status < 500 && !passingStatuses.includes(error.status) && error.messages.length > 0;
}

/** Whether a failed call is sure to have done nothing: it was refused, or the gateway let nobody in. */
export function hasDoneNothing(error: unknown): boolean {
  if (!(error instanceof ApiError)) return false;
  const isLockedOut = error.kind === 'accessDenied' || error.kind === 'noApiKeys';
  return isLockedOut || error.tokenErrorType !== undefined || isRefusal(error);
}

/** An answer that can't be read. It tells where, and what was expected there, but not what it found: that may be a secret. */
export function malformedAnswer(title: string, issue: v.BaseIssue<unknown>, body: string): ApiError {
  const place = [title, v.getDotPath(issue)].filter((part) => part !== null).join(', ');
  return new ApiError('malformed', `${place}: expected ${issue.expected ?? issue.type}`, {
    status: 200,
    body,
  });
}

const failure = v.fallback(v.record(v.string(), v.unknown()), {});

/** One that can't be read is a message all the same, without a text. */
const item = v.fallback(
  v.object({
    errorCode: v.fallback(v.number(), 0),
    field: v.fallback(v.optional(v.string()), undefined),
    message: v.fallback(v.string(), ''),
  }),
  { errorCode: 0, field: undefined, message: '' },
);

/**
 * The messages of an answer of the account service, the token service and their like. A bare `message` is one only where the
 * call has failed.
 */
export function readServiceMessages(body: unknown, { failed = false } = {}): ApiMessage[] {
  const { error_message, error_description, error, errorCode, message } = v.parse(failure, body);
  const told =
    error_message ??
    error_description ??
    (isFilled(error)
      ? isFilled(message)
        ? message
        : error
      : failed || isFilled(errorCode)
        ? message
        : undefined);
  if (typeof told === 'string') {
    const code = [errorCode, error].find((value) => typeof value === 'number');
    return told === '' ? [] : [{ code: code ?? 0, texts: told }];
  }
  const items = Array.isArray(told) ? told : told ? [told] : [];
  return items.map((entry) => {
    const { errorCode: code, field, message: texts } = v.parse(item, entry);
    return { code, field, texts };
  });
}

function isFilled(value: unknown): boolean {
  return value !== undefined && value !== null && value !== '';
}

/** Whether a failure is meant to stop the whole app. */
export function isBlocking({ status, body }: ApiError): boolean {
  return status >= 500 && v.is(v.object({ fullScreen: v.literal(true) }), body);
}
