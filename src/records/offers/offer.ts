import * as v from 'valibot';
import { polishOnly } from '#records/services/localized-names';
import { descriptions, listOf, optionalDate } from '#records/services/read-values';
import {
  codeNumber,
  periodBetween,
  requiredDate,
  text,
  textsOf,
  whole,
  wholeNumbers,
} from '#records/services/reference-values';
import { nightTrainCategories } from '#records/trains/train-categories';
import { offerCodes, offerCodesAbroad } from './offer-codes';

export const offerDescriptions = {
  shortDescription: descriptions('opisKrotki'),
  longDescription: descriptions('opisDlugi'),
};

/** A tariff by which journeys at home are sold. */
export const offer = v.pipe(
  v.object({
    kod: v.nullish(codeNumber, 1),
    name: text,
    typ: whole,
    dataRozpoczeciaPrzedsprzedazy: requiredDate,
    dataZakonczeniaPrzedsprzedazy: requiredDate,
    dataRozpoczeciaObowiazywania: requiredDate,
    dataZakonczeniaObowiazywania: requiredDate,
    klasa: whole,
    znizki: wholeNumbers,
    kategoriePociagow: v.pipe(listOf(v.string()), v.readonly()),
    opisy: v.nullish(textsOf(offerDescriptions), []),
    aktualizacjaData: optionalDate,
  }),
  v.transform((answer) => ({
    code: answer.kod,
    name: polishOnly(answer.name),
    type: answer.typ,
    /** When it can be bought. */
    presaleDates: periodBetween(answer.dataRozpoczeciaPrzedsprzedazy, answer.dataZakonczeniaPrzedsprzedazy),
    /** When the journey may take place. */
    saleDates: periodBetween(answer.dataRozpoczeciaObowiazywania, answer.dataZakonczeniaObowiazywania),
    trainClass: withoutZeros([answer.klasa]),
    trainsCategories: answer.kategoriePociagow,
    /** Plain codes of the discounts that it admits. */
    discounts: withoutZeros(answer.znizki),
    ...answer.opisy,
    updatedOn: answer.aktualizacjaData,
  })),
);

export type Offer = Readonly<v.InferOutput<typeof offer>>;

/** The service writes 0 for "no class" and "no discount". */
export function withoutZeros(codes: readonly number[]): readonly number[] {
  return codes.filter((code) => code !== 0);
}

export type OfferKind = keyof typeof offerCodes;

export function offerKind({ code }: Offer): OfferKind {
  switch (code) {
    case offerCodes.family:
      return 'family';
    case offerCodes.group:
      return 'group';
    case offerCodes.bigFamily:
      return 'bigFamily';
    default:
      return 'regular';
  }
}

type Range = readonly [least: number, greatest: number];

/** How many may travel together. */
export interface PassengerLimits {
  readonly total: Range;
  readonly adults: Range;
  readonly children: Range;
}

export const passengerLimits: Readonly<Record<OfferKind | 'international' | 'personal', PassengerLimits>> = {
  regular: { total: [1, 6], adults: [0, 6], children: [0, 6] },
  family: { total: [2, 5], adults: [1, 4], children: [1, 4] },
  group: { total: [2, 6], adults: [0, 6], children: [0, 6] },
  bigFamily: { total: [2, 6], adults: [0, 6], children: [0, 6] },
  international: { total: [1, 5], adults: [0, 5], children: [0, 5] },
  /** A season ticket is for one person, and so is a seat that is bought with it. */
  personal: { total: [1, 1], adults: [0, 1], children: [0, 1] },
};

/** An offer for a journey abroad. None are published: a connection names its offer by the code, which tells the rest. */
export interface InternationalOffer {
  readonly code: number;
  /** The train categories that it is made for. */
  readonly trainsCategories: readonly string[];
  readonly excludedCategories: readonly string[];
  /** What a ticket can be bought for besides the passengers. */
  readonly additionalTickets: readonly ('dog' | 'bike')[];
}

export function internationalOffer(code: number): InternationalOffer {
  const { bothWays, dayTrains, nightTrains } = offerCodesAbroad;
  return {
    code,
    trainsCategories: code === nightTrains ? nightTrainCategories : [],
    excludedCategories: code === bothWays || code === dayTrains ? nightTrainCategories : [],
    additionalTickets: code === bothWays ? [] : ['dog', 'bike'],
  };
}
