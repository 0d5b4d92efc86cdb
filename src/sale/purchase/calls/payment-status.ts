import * as v from 'valibot';
import { ApiError } from '#core/gateway/api-error';
import { request } from '#core/gateway/request';
import { wholeNumber } from '#records/services/read-values';

export type PaymentStatus = 'Unknown' | 'Paid' | 'Reject' | 'Canceled' | 'ToReject';

const statuses: Readonly<Record<string, PaymentStatus>> = {
  PAID: 'Paid',
  REJECT: 'Reject',
  CANCELED: 'Canceled',
  TO_REJECT: 'ToReject',
};

const statusAnswer = v.object({
  paymentOperatorToken: v.string(),
  paymentOperator: v.string(),
  paymentId: wholeNumber,
  paymentStatus: v.nullish(v.string(), ''),
});

/** What the payment operator knows of a payment. Only this proves that it was made. */
export async function fetchPaymentStatus(paymentId: number): Promise<PaymentStatus> {
  const call = {
    service: 'payments',
    path: `/payment/status/${paymentId}`,
    token: 'AccessToken',
    timeout: 15_000,
  } as const;
  try {
    const { paymentStatus } = await request(call, statusAnswer);
    return statuses[paymentStatus] ?? 'Unknown';
  } catch (error) {
    if (isWithoutPayment(error)) return 'Unknown';
    throw error;
  }
}

/** Whether the operator says that it has no such payment. Without a word, only the way to it is missing. */
function isWithoutPayment(error: unknown): boolean {
  return error instanceof ApiError && error.status === 404 && error.messages.length > 0;
}
