import * as v from 'valibot';
import { environment } from '#core/environment';
import { request } from '#core/gateway/request';
import { fromMillisecondsSinceEpoch, now } from '#core/time/warsaw-time';
import { operatorKitVersion } from '#platform/payment-operator';
import { wholeNumber } from '#records/services/read-values';
import type { PaymentItem, PaymentOrder } from '#sale/payment/payment-state';
import { type WayToPay, waysToPay } from '#sale/payment/ways-to-pay';

const itemTypes: Readonly<Record<PaymentItem['type'], number>> = { ticket: 0, fee: 1 };

const registeredPayment = v.object({
  paymentToken: v.pipe(v.string(), v.nonEmpty()),
  paymentId: wholeNumber,
});
export type RegisteredPayment = v.InferOutput<typeof registeredPayment>;

/** What the payment operator needs to know besides, and what is never stored. */
export interface PaymentSecret {
  readonly blikCode?: string | undefined;
  /** How the phone's wallet calls the card that it pays by. */
  readonly walletMethod?: string | undefined;
}

/** Has the payment operator expect a payment. With a BLIK code, it asks the bank for the money at once. */
export function registerPayment(
  order: PaymentOrder,
  type: WayToPay,
  { blikCode = '', walletMethod = '' }: PaymentSecret,
): Promise<RegisteredPayment> {
  // The service wants a time, also where none is known.
  const deadline = order.deadline === undefined ? now() : fromMillisecondsSinceEpoch(order.deadline);
  const body = {
    client_email: order.clientEmail,
    client_name: order.clientName,
    device_uuid: order.deviceId,
    language: order.language,
    domestic: order.domestic,
    timeForPayment: deadline.toPlainDateTime().toString({ smallestUnit: 'second' }),
    number_of_device: environment.deviceNumber,
    paymentOperator: waysToPay[type].operator,
    paymentRegisterRequests: order.items.map(({ transactionNo, amount, type: itemType }, place) => ({
      item_amount: amount,
      item_id: String(transactionNo),
      item_type: itemTypes[itemType],
      paymentRegisterP24Request: {
        p24_methodRefId: place === 0 ? walletMethod : '',
        p24_sdkVersion: operatorKitVersion,
        p24_method: 0,
        p24_t6_code_blik: blikCode,
      },
    })),
  };
  const call = { service: 'payments', path: '/payment/register/VANTU', body, token: 'AccessToken' } as const;
  return request(call, registeredPayment);
}
