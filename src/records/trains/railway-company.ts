import * as v from 'valibot';
import { code, text, updatedOn } from '#records/services/reference-values';

/** An employer whose staff travels at a discount. */
export const railwayCompany = v.pipe(
  v.object({
    kod: code,
    nazwa: text,
    dataObowiazywaniaOd: text,
    dataObowiazywaniaDo: text,
    aktualizacjaData: updatedOn,
  }),
  v.transform((answer) => ({
    code: answer.kod,
    name: answer.nazwa,
    /** Dates as the operator writes them. */
    startDate: answer.dataObowiazywaniaOd,
    stopDate: answer.dataObowiazywaniaDo,
    updatedOn: answer.aktualizacjaData,
  })),
);

export type RailwayCompany = Readonly<v.InferOutput<typeof railwayCompany>>;
