import * as v from 'valibot';
import { localTime } from '../local-time.ts';

const flag = v.picklist([0, 1]);
const wholeNumber = v.pipe(v.number(), v.integer(), v.minValue(0));

const section = v.object({
  wyjazdData: localTime,
  stacjaOdKod: v.nullable(wholeNumber),
  stacjaDoKod: v.nullable(wholeNumber),
  pociagNr: v.optional(v.pipe(wholeNumber, v.minValue(1))),
  kilometry: wholeNumber,
});

const traveller = v.object({
  kodZakupowyZnizki: wholeNumber,
  /** The season ticket that a place is for. */
  biletPodstawowySeria: v.optional(v.pipe(v.string(), v.nonEmpty())),
  biletPodstawowyNr: v.optional(v.pipe(v.string(), v.digits())),
  dataUrodzenia: v.optional(v.pipe(v.string(), v.isoDate())),
  podrozZOpiekunem: flag,
  typOpiekuna: v.picklist([0, 1, 2]),
  wspolneMiejsce: flag,
});

export const priceQuestion = v.object({
  jezyk: v.pipe(v.string(), v.regex(/^[A-Z]{2}$/, 'must be a language in capitals')),
  odcinki: v.pipe(v.array(section), v.minLength(1)),
  podrozni: v.pipe(v.array(traveller), v.minLength(1)),
  ofertaKod: wholeNumber,
  /** 1 is a single ticket, 2 a season ticket, 3 only a place for somebody who has one. */
  biletTyp: v.picklist([1, 2, 3]),
  powrot: v.boolean(),
  opcjonalnie: v.boolean(),
});

export type PriceQuestion = v.InferOutput<typeof priceQuestion>;
export type Section = v.InferOutput<typeof section>;
export type Traveller = v.InferOutput<typeof traveller>;

/** Only the travellers and their offer: whether their discounts go together. */
export const discountQuestion = v.pick(priceQuestion, ['jezyk', 'podrozni', 'ofertaKod']);
