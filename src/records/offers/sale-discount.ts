import * as v from 'valibot';
import { polishOnly } from '#records/services/localized-names';
import {
  breaksToNewlines,
  descriptions,
  optionalDate,
  stripParagraphs,
  wholeNumber,
} from '#records/services/read-values';
import { code, numbered, periodBetween, textsOf, updatedOn, whole } from '#records/services/reference-values';

/** In the order of their numbers, by which they are sent and stored. */
export const discountAges = ['any', 'adult', 'child'] as const;
export const discountOfferTypes = ['none', 'oneTime', 'season'] as const;
export const discountTypes = ['none', 'statutory', 'commercial', 'employee'] as const;
type DiscountAge = (typeof discountAges)[number];
type DiscountType = (typeof discountTypes)[number];

/** Each price level, a train category with a class, by the key that says whether a discount holds for it. */
const priceLevels = {
  diz1: 'VXD1',
  diz2: 'VXD2',
  da1: 'VXC1',
  vi2: 'VXC2',
  dov1: 'VXB1',
  dov2: 'VXB2',
  zov1: 'VXA1',
  zov2: 'VXA2',
} as const;

const priceLevelKeys = Object.keys(priceLevels) as (keyof typeof priceLevels)[];

/** What the discounts for journeys at home and abroad have in common. */
const anyDiscount = v.pipe(
  v.object({
    kodZakupowy: code,
    opisy: textsOf({ name: descriptions('nazwa'), description: descriptions('opis', stripParagraphs) }),
    popularnosc: whole,
    kodZarzadu: v.nullish(wholeNumber, 51),
    ...v.entriesFromList(priceLevelKeys, whole),
    aktualizacjaData: updatedOn,
  }),
  v.transform((answer) => ({
    /** The code by which it is bought; offers name it by its plain code. */
    code: answer.kodZakupowy,
    ...answer.opisy,
    popularity: answer.popularnosc,
    /** The railway number of the country in which it holds. */
    evaPrefix: answer.kodZarzadu,
    /** The price levels for which it holds. */
    availability: priceLevelKeys
      .filter((key) => answer[key] === 1)
      .map((key) => priceLevels[key]) as readonly string[],
    updatedOn: answer.aktualizacjaData,
  })),
);

export const saleDiscount = v.intersect([
  anyDiscount,
  v.pipe(
    v.object({
      osobaTypKod: numbered(discountAges, 'any'),
      ofertaTypKod: numbered(discountOfferTypes, 'oneTime'),
      rodzajKod: numbered(discountTypes, 'none'),
      amount: v.nullish(wholeNumber, 1),
      opisy: textsOf({ info: descriptions('informacja', breaksToNewlines) }),
      dataObowiazywaniaOd: optionalDate,
      dataObowiazywaniaDo: optionalDate,
    }),
    v.transform((answer) => ({
      age: answer.osobaTypKod,
      offerType: answer.ofertaTypKod,
      type: answer.rodzajKod,
      amount: answer.amount,
      ...answer.opisy,
      saleDates: periodBetween(answer.dataObowiazywaniaOd, answer.dataObowiazywaniaDo),
    })),
  ),
]);

export type SaleDiscount = Readonly<v.InferOutput<typeof saleDiscount>>;

/** A discount for journeys abroad. It belongs to an offer. */
export const internationalSaleDiscount = v.intersect([
  anyDiscount,
  v.pipe(
    v.object({
      oferta: code,
      wspolneMiejsceMaxWiek: whole,
      opiekunWyborOdWiek: whole,
      opiekunWyborDoWiek: whole,
      opisy: v.pipe(descriptions('nazwa'), v.nonEmpty()),
    }),
    v.transform((answer) => ({
      offer: answer.oferta,
      /** How old a child may be that shares a seat. */
      childAgeSharedSeat: answer.wspolneMiejsceMaxWiek,
      /** Between these ages a child can have a carer. */
      childAgeCarerFrom: answer.opiekunWyborOdWiek,
      childAgeCarerTo: answer.opiekunWyborDoWiek,
      // The service has no field for it: only the name tells ("Dziecko", "Bilet dla dzieci").
      age: (answer.opisy[0]?.text.toLowerCase().includes('dziec') ? 'child' : 'adult') as DiscountAge,
      type: 'commercial' as DiscountType,
    })),
  ),
]);

export type InternationalSaleDiscount = Readonly<v.InferOutput<typeof internationalSaleDiscount>>;

/** The code of no discount at all, and the one that the family ticket has in its place. */
export const fullFare = 1010;
export const familyFare = 1650;

/** What a passenger has who holds a ticket of another kind and only buys the seat. */
export const reservationOnlyDiscount: SaleDiscount = {
  code: fullFare,
  name: polishOnly('Rezerwacja'),
  description: [],
  info: [],
  age: 'any',
  offerType: 'oneTime',
  type: 'none',
  amount: 1,
  popularity: 0,
  evaPrefix: 51,
  availability: Object.values(priceLevels),
  saleDates: [],
  updatedOn: undefined,
};

/** The code by which offers name a discount: the one that is bought as 1010 is their 1. */
export function plainDiscountCode(code: number): number {
  return code < 1_000 ? code : Math.trunc((code - 1_000) / 10);
}

/** The code by which it is bought. */
export function purchaseDiscountCode(code: number): number {
  return code < 1_000 ? code * 10 + 1_000 : code;
}
