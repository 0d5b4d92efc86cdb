import * as v from 'valibot';
import { code, text, updatedOn, whole } from '#records/services/reference-values';

/** By how much a discount lowers the price. What is sold to whom tells the sale discount. */
export const discount = v.pipe(
  v.object({ kod: code, nazwa: text, procent: whole, aktualizacjaData: updatedOn }),
  v.transform((answer) => ({
    code: answer.kod,
    name: answer.nazwa,
    percent: answer.procent,
    updatedOn: answer.aktualizacjaData,
  })),
);

export type Discount = Readonly<v.InferOutput<typeof discount>>;
