import * as v from 'valibot';
import { descriptions, optionalDate } from '#records/services/read-values';
import { code, textsOf, wholeNumbers } from '#records/services/reference-values';

/** Season offers that are sold together, as one kind of season ticket. */
export const seasonOfferGroup = v.pipe(
  v.object({
    kod: code,
    opisy: textsOf({ name: descriptions('opis') }),
    waznyOd: optionalDate,
    waznyDo: optionalDate,
    kodyOfertOkresowych: wholeNumbers,
    aktualizacjaData: optionalDate,
  }),
  v.transform((answer) => ({
    code: answer.kod,
    ...answer.opisy,
    validFrom: answer.waznyOd,
    validTo: answer.waznyDo,
    /** Codes of its season offers. */
    offers: answer.kodyOfertOkresowych,
    updatedOn: answer.aktualizacjaData,
  })),
);

export type SeasonOfferGroup = Readonly<v.InferOutput<typeof seasonOfferGroup>>;
