import * as v from 'valibot';
import { wholeNumber } from '#records/services/read-values';
import { code, updatedOn } from '#records/services/reference-values';
import { foldText } from './fold-text';
import { isForeign, isKnown, stationCode } from './station-code';

/**
 * In the order of their numbers, by which they are sent and stored. A metastation stands for all stations of a city; the
 * implied one isn't chosen by travellers, but by the sale service for them.
 */
export const stationTypes = ['station', 'metastation', 'impliedMetastation'] as const;
export type StationType = (typeof stationTypes)[number];

/** Written as a text, in degrees. */
const coordinate = v.pipe(v.nullish(v.string(), '0'), v.decimal(), v.transform(Number));

export const station = v.pipe(
  v.object({
    kod: code,
    kodEPA: code,
    kodEVA: code,
    typ: v.pipe(
      v.optional(v.unknown(), 0),
      v.transform((number): StationType => stationTypes[Number(number)] ?? 'station'),
    ),
    nazwa: v.string(),
    dlugoscGeograficzna: coordinate,
    szerokoscGeograficzna: coordinate,
    kodAglomeracji: wholeNumber,
    wymianaAglomeracja: wholeNumber,
    aktualizacjaData: updatedOn,
  }),
  v.transform((answer) => {
    const ibnrCode = stationCode('ibnr', answer.kod);
    const evaCode = stationCode('eva', answer.kodEVA);
    return {
      /** The code that names it everywhere: the short one at home, the EVA code abroad. */
      code: isKnown(ibnrCode) ? ibnrCode : evaCode,
      ibnrCode,
      epaCode: stationCode('epa', answer.kodEPA),
      evaCode,
      name: answer.nazwa,
      type: answer.typ,
      longitude: answer.dlugoscGeograficzna,
      latitude: answer.szerokoscGeograficzna,
      /** The name as it is searched and sorted: in both plain forms, one right after the other. */
      slug: foldText(answer.nazwa) + foldText(answer.nazwa, 'reduced'),
      agglomerationCode: answer.kodAglomeracji,
      agglomerationExchange: answer.wymianaAglomeracja,
      updatedOn: answer.aktualizacjaData,
    };
  }),
  v.check((read) => !isMetastation(read) || isKnown(read.evaCode), 'Metastations must have evaCode'),
);

export type Station = Readonly<v.InferOutput<typeof station>>;

export function isMetastation({ type }: { readonly type: StationType }): boolean {
  return type !== 'station';
}

export function isForeignStation({ code }: Station): boolean {
  return isForeign(code);
}

/** Sorts by name, whatever marks its letters have. */
export function bySlug(one: Station, other: Station): number {
  return one.slug < other.slug ? -1 : Number(one.slug > other.slug);
}
