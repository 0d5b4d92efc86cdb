import * as v from 'valibot';
import { localTime } from '../local-time.ts';

const wholeNumber = v.pipe(v.number(), v.integer());

const item = v.pipe(
  v.strictObject({
    /** A free seat can be bought together with a ticket. */
    item_amount: v.pipe(wholeNumber, v.minValue(0)),
    item_id: v.pipe(v.string(), v.digits(), v.toNumber()),
    /** 0 is a ticket, 1 a fee. */
    item_type: v.picklist([0, 1]),
    paymentRegisterP24Request: v.strictObject({
      p24_methodRefId: v.string(),
      p24_sdkVersion: v.string(),
      p24_method: wholeNumber,
      p24_t6_code_blik: v.pipe(v.string(), v.regex(/^(\d{6})?$/, 'must be six digits')),
    }),
  }),
  v.transform(
    ({ item_amount, item_id, paymentRegisterP24Request: { p24_methodRefId, p24_t6_code_blik } }) => ({
      transaction: item_id,
      amount: item_amount,
      walletMethod: p24_methodRefId,
      blikCode: p24_t6_code_blik,
    }),
  ),
);

/** What the app asks for when somebody pays. */
export const paymentRequest = v.pipe(
  v.strictObject({
    client_email: v.pipe(v.string(), v.email()),
    client_name: v.pipe(v.string(), v.trim(), v.nonEmpty()),
    device_uuid: v.pipe(v.string(), v.nonEmpty()),
    language: v.picklist(['pl', 'en', 'de', 'uk']),
    domestic: v.boolean(),
    timeForPayment: localTime,
    number_of_device: wholeNumber,
    paymentOperator: v.picklist(['P24', 'P24Blik']),
    paymentRegisterRequests: v.tupleWithRest([item], item),
  }),
  v.transform(({ client_name, language, paymentOperator, paymentRegisterRequests: items }) => ({
    buyer: client_name,
    language,
    operator: paymentOperator,
    items: items.map(({ transaction, amount }) => ({ transaction, amount })),
    /** Those of the first item speak for all. */
    walletMethod: items[0].walletMethod,
    blikCode: items[0].blikCode,
  })),
  v.check(({ items }) => items.some(({ amount }) => amount > 0), 'There is nothing to pay'),
  v.check(({ operator, blikCode }) => operator !== 'P24Blik' || blikCode !== '', 'The BLIK code is missing'),
);

export type PaymentRequest = v.InferOutput<typeof paymentRequest>;
