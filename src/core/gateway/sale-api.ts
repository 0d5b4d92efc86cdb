import * as v from 'valibot';
import { environment } from '#core/environment';
import { logException } from '#core/reports/log';
import type { SaleRequest } from '#records/sale-requests/sale-request';
import { saleMessage } from '#records/services/api-message';
import { ApiError, malformedAnswer } from './api-error';
import { gatewayHasAnswered } from './gateway-state';
import { parseJson, type ServiceCall } from './http-client';
import { requestText } from './request';
import { saleRoutes } from './sale-routes';

/** Every answer of the service has the list. One without it comes from somebody else, and says nothing of the request. */
const saleAnswer = v.object({ bledy: v.array(saleMessage) });

/** Codes by which the service says that all is well. */
const noErrors = [0, 619];

/** The code by which it says that there is nothing newer than what the app has. */
export const upToDateCode = 90;

/**
 * Sends a request to the sale service and reads its answer by the schema. The service answers with status 200 even when
 * something is wrong: its messages then make the call fail.
 */
export async function postSale<const Schema extends v.GenericSchema>(
  request: SaleRequest,
  answer: Schema,
  options: Pick<ServiceCall, 'signal' | 'timeout'> = {},
): Promise<v.InferOutput<Schema>> {
  const { path, token } = saleRoutes[request.metoda];
  const title = `${path} ${request.metoda}`;
  const text = await requestText({
    service: token === 'AccessToken' ? 'salePrivate' : 'salePublic',
    path,
    body: { urzadzenieNr: environment.deviceNumber, ...request },
    token,
    ...options,
  });
  const body = parseJson(text);
  const read = v.safeParse(saleAnswer, body);
  if (!read.success) throw malformedAnswer(title, read.issues[0], text);
  gatewayHasAnswered();
  const messages = read.output.bledy.filter(({ code }) => !noErrors.includes(code));
  if (messages.length > 0) {
    const codes = messages.map(({ code }) => code);
    if (!codes.includes(upToDateCode)) logException(`${title}: ${codes.join()}`);
    throw new ApiError('service', title, { status: 200, messages, body });
  }
  const result = v.safeParse(answer, body);
  if (!result.success) throw malformedAnswer(title, result.issues[0], text);
  return result.output;
}
