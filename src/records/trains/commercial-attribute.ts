import * as v from 'valibot';
import { fromLanguageMap } from '#records/services/localized-names';
import { text, updatedOn, whole } from '#records/services/reference-values';

/** What a train offers, by the symbol that timetables print: a dining car, places for bicycles. */
export const commercialAttribute = v.pipe(
  v.object({
    symbol: text,
    opisPL: text,
    opisEN: text,
    opisDE: text,
    opisRU: text,
    opisUA: text,
    prezentowac: whole,
    plik: text,
    aktualizacjaData: updatedOn,
  }),
  v.transform((answer) => ({
    symbol: answer.symbol,
    description: fromLanguageMap({
      pl: answer.opisPL,
      en: answer.opisEN,
      de: answer.opisDE,
      ru: answer.opisRU,
      uk: answer.opisUA,
    }),
    file: answer.plik,
    show: answer.prezentowac,
    updatedOn: answer.aktualizacjaData,
  })),
);

export type CommercialAttribute = Readonly<v.InferOutput<typeof commercialAttribute>>;
