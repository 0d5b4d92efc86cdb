import * as v from 'valibot';
import type { Language } from '../language.ts';
import { checkDiscounts } from '../prices/discount-check.ts';
import { checkPrice } from '../prices/price-check.ts';
import { discountQuestion, priceQuestion } from '../prices/price-question.ts';

type SaleCall = (request: unknown, language: Language) => object;

/** What the sale service can be asked, by its `metoda`. */
export const saleCalls: ReadonlyMap<string, SaleCall> = new Map([
  ['sprawdzCene', saleCall(priceQuestion, checkPrice)],
  ['sprawdzZnizki', saleCall(discountQuestion, checkDiscounts)],
]);

/** Reads a request by its own schema before it is answered. */
function saleCall<const Schema extends v.GenericSchema>(
  schema: Schema,
  answer: (question: v.InferOutput<Schema>, language: Language) => object,
): SaleCall {
  return (request, language) => answer(v.parse(schema, request), language);
}
