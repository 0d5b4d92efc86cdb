import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import type { Language } from '../language.ts';
import { checkDiscounts } from '../prices/discount-check.ts';
import { checkPrice } from '../prices/price-check.ts';
import { discountQuestion, priceQuestion } from '../prices/price-question.ts';

import type { Books } from './books.ts';

/** The list is in every answer, also where nothing is wrong. */
interface SaleAnswer {
  readonly bledy: readonly object[];
}

type SaleCall<Traveller> = (request: unknown, language: Language, traveller: Traveller) => SaleAnswer;

/** What can be asked at one path of the sale service, by its `metoda`: by anybody, or only by a traveller who is signed in. */
export type SaleCalls<Traveller extends Account | undefined = undefined> = ReadonlyMap<
  string,
  SaleCall<Traveller>
>;

export function priceCalls(books: Books): SaleCalls<Account | undefined> {
  return new Map([
    ['sprawdzCene', saleCall(priceQuestion, (question, language) => checkPrice(books, question, language))],
    ['sprawdzZnizki', saleCall(discountQuestion, checkDiscounts)],
  ]);
}

/** Reads a request by its own schema before it is answered. */
export function saleCall<const Schema extends v.GenericSchema, Traveller>(
  schema: Schema,
  answer: (question: v.InferOutput<Schema>, language: Language, traveller: Traveller) => SaleAnswer,
): SaleCall<Traveller> {
  return (request, language, traveller) => answer(v.parse(schema, request), language, traveller);
}
