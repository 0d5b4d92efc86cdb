import * as v from 'valibot';
import { ApiError } from '#core/gateway/api-error';
import { readAnswer } from '#core/gateway/http-client';
import { request, requestText } from '#core/gateway/request';
import { queryClient, useQuery } from '#core/queries';
import { accountAddressRequest, type InvoiceData, storedInvoiceData } from '#records/invoice-data';
import { accountReply } from '#records/services/account-reply';

const invoiceAddressKey = 'invoiceAddress';
const call = { service: 'account', path: '/detail/address', token: 'AccessToken' } as const;

const question = {
  queryKey: [invoiceAddressKey],
  queryFn: (): Promise<InvoiceData | null> => nullIfNothingStored(fetchInvoiceAddress()),
};

/** An empty answer holds no buyer either. */
async function fetchInvoiceAddress(): Promise<InvoiceData | null> {
  return readAnswer((await requestText(call)) || 'null', v.nullable(storedInvoiceData));
}

const nothingStored = -1;

/** That the account has no buyer is an error of the service, but no failure. */
async function nullIfNothingStored<Answer>(answer: Promise<Answer>): Promise<Answer | null> {
  try {
    return await answer;
  } catch (error) {
    if (error instanceof ApiError && error.messages[0]?.code === nothingStored) return null;
    throw error;
  }
}

/** The buyer that the account keeps for the traveller's invoices; null where there is none. */
export function useInvoiceAddress() {
  return useQuery(question);
}

/** Has the account keep a buyer, and gives what the service says of it. */
export async function saveInvoiceAddress(buyer: InvoiceData): Promise<string> {
  const stored = await queryClient.fetchQuery(question);
  const path = stored ? '/detail/edit_address' : call.path;
  return messageOf(request({ ...call, path, body: accountAddressRequest(buyer) }, accountReply));
}

/** Has the account forget the buyer, and gives what the service says of it. */
export async function removeInvoiceAddress(): Promise<string> {
  return messageOf(nullIfNothingStored(request({ ...call, method: 'DELETE' }, accountReply)));
}

/** Settles once the service has told what it holds now, whether or not it has answered the change. */
async function messageOf(change: Promise<{ message?: string | null | undefined } | null>): Promise<string> {
  try {
    return (await change)?.message ?? '';
  } finally {
    await queryClient.invalidateQueries({ queryKey: [invoiceAddressKey], refetchType: 'all' });
  }
}
