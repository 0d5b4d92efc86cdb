import * as v from 'valibot';
import type { Language } from '../language.ts';
import { checkDiscounts } from '../prices/discount-check.ts';
import { checkPrice } from '../prices/price-check.ts';
import { discountQuestion, priceQuestion } from '../prices/price-question.ts';

type SaleCall = (request: unknown, language: Language) => object;

/** What can be asked at one path of the sale service, by its `metoda`. */
export type SaleCalls = ReadonlyMap<string, SaleCall>;

export const priceCalls: SaleCalls = new Map([
  ['sprawdzCene', saleCall(priceQuestion, checkPrice)],
  ['sprawdzZnizki', saleCall(discountQuestion, checkDiscounts)],
]);

/** Reads a request by its own schema before it is answered. */
export function saleCall<const Schema extends v.GenericSchema>(
  schema: Schema,
  answer: (question: v.InferOutput<Schema>, language: Language) => object,
): SaleCall {
  return (request, language) => answer(v.parse(schema, request), language);
}
