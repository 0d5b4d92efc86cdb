import * as v from 'valibot';
import { descriptions } from '#records/services/read-values';
import { code, textsOf, whole } from '#records/services/reference-values';

/** The kind of fee that makes up for the CO2 of a journey. */
export const co2Compensation = 1;

/** Something paid on top of a ticket, such as the compensation of its CO2. */
export const additionalFee = v.pipe(
  v.object({
    kod: code,
    kwota: whole,
    stawkaPTU: whole,
    pyu: whole,
    opisy: v.nullish(textsOf({ name: descriptions('nazwa'), description: descriptions('opis') }), []),
  }),
  v.transform((answer) => ({
    type: answer.kod,
    /** In grosze, VAT included. */
    price: answer.kwota,
    vatPercent: answer.stawkaPTU,
    pyu: answer.pyu,
    ...answer.opisy,
  })),
);

export type AdditionalFee = Readonly<v.InferOutput<typeof additionalFee>>;
