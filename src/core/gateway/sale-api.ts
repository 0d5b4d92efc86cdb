import * as v from 'valibot';
import { serviceLanguage } from '../../records/read-values';
import { environment } from '../environment';
import { logException } from '../reports/log';
import { ApiError, malformedAnswer, type ServiceMessage } from './api-error';
import { parseJson } from './http-client';
import { type RequestTokenType, requestText } from './request';

/** The paths of the sale service, each with its own methods. */
export type SalePath = '/Sprzedaz' | '/Faktury' | '/Dokumenty' | '/Pociagi' | '/Aktualizacja';

export interface SaleRequest {
  readonly metoda: string;
}

interface Options {
  token?: RequestTokenType;
  signal?: AbortSignal | undefined;
}

const saleMessage = v.pipe(
  v.object({
    kod: v.number(),
    typ: v.number(),
    opisy: v.array(v.object({ jezyk: serviceLanguage, komunikat: v.nullish(v.string(), '') })),
    drukuj: v.nullish(v.boolean(), false),
  }),
  v.transform(
    ({ kod, opisy, drukuj }): ServiceMessage => ({
      code: kod,
      texts: opisy.map(({ jezyk, komunikat }) => ({ language: jezyk, text: komunikat })),
      print: drukuj,
    }),
  ),
);

/** Codes by which the service says that all is well. */
const noErrors = [0, 619];

/**
 * Sends a request to the sale service and reads its answer by the schema. The service answers with status 200 even when
 * something is wrong: its messages then make the call fail.
 */
export async function postSale<const Schema extends v.GenericSchema>(
  path: SalePath,
  request: SaleRequest,
  answer: Schema,
  { token = 'AccessToken', signal }: Options = {},
): Promise<v.InferOutput<Schema>> {
  const service = token === 'AccessToken' ? 'salePrivate' : 'salePublic';
  const body = { urzadzenieNr: environment.deviceNumber, ...request };
  const text = await requestText({ service, path, body, token, signal });
  const read = v.safeParse(v.object({ bledy: v.nullish(v.array(saleMessage), []) }), parseJson(text));
  const title = `${path} ${request.metoda}`;
  if (!read.success) throw malformedAnswer(title, read.issues[0], text);
  const messages = read.output.bledy.filter(({ code }) => !noErrors.includes(code));
  if (messages.length > 0) {
    logException(`${title}: ${messages.map(({ code }) => code).join()}`);
    throw new ApiError('service', title, { status: 200, messages, body: parseJson(text) });
  }
  const result = v.safeParse(answer, parseJson(text));
  if (!result.success) throw malformedAnswer(title, result.issues[0], text);
  return result.output;
}
