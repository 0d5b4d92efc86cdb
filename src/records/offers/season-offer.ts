/*
 * Checks the service's raw answer for a season ticket tariff and turns it into the shape that the
 * app works with. Smaller schemas read the routes, return terms and parameters, and seasonOffer
 * puts them together. Its transform settles the code first, because periodsOf picks the rule for
 * the periods by it.
 */
import * as v from 'valibot';
import { warsawTime } from '#core/time/warsaw-time';
import { descriptions, listOf, optionalDate, wholeNumber } from '#records/services/read-values';
import {
  code,
  codeNumber,
  periodBetween,
  textsOf,
  whole,
  wholeNumbers,
} from '#records/services/reference-values';
import { stationCode } from '#records/stations/station-code';
import { offerDescriptions, withoutZeros } from './offer';
import { seasonOfferCodes } from './offer-codes';
import { plainDiscountCode } from './sale-discount';
import { sortedByStart } from './sale-period';
import { periodsOf } from './season-offer-dates';

const stationNumber = v.pipe(
  whole,
  v.transform((number) => stationCode('ibnr', number)),
);

/** A route that the offer is limited to. */
const relation = v.pipe(
  v.object({ stacjaod: stationNumber, stacjado: stationNumber, klasa: v.nullish(wholeNumber) }),
  v.transform((answer) => ({
    stationFromCode: answer.stacjaod,
    stationToCode: answer.stacjado,
    trainClass: answer.klasa ?? undefined,
  })),
);

export type OfferRelation = Readonly<v.InferOutput<typeof relation>>;

/**
 * Only an exact 1 makes a term refundable. A missing "niekontrolowany" counts as 1, so
 * refundAfterControlled is true only where the service sends 0. A term without dates gets wide
 * ones, so both ends are always set.
 */
const returnTerm = v.pipe(
  v.object({
    dopuszczalny: whole,
    maxdni: whole,
    maxminut: whole,
    niekontrolowany: v.nullish(wholeNumber, 1),
    odstepne: whole,
    obowiazywanieoddata: optionalDate,
    obowiazywaniedodata: optionalDate,
  }),
  v.transform((answer) => ({
    isRefundable: answer.dopuszczalny === 1,
    /** The time in which it can be returned: so many days and so many minutes. */
    maxDays: answer.maxdni,
    maxMinutes: answer.maxminut,
    refundAfterControlled: answer.niekontrolowany === 0,
    refundFee: answer.odstepne,
    validFrom: answer.obowiazywanieoddata ?? warsawTime(1970),
    validTo: answer.obowiazywaniedodata ?? warsawTime(2040, 12, 31, 23, 59, 59),
  })),
);

export type ReturnTerm = Readonly<v.InferOutput<typeof returnTerm>>;

/**
 * A missing name becomes an empty string, but a value that isn't a string fails the whole offer.
 * The weekday on which a ticket may begin is looked up here, under "dayOfferStart".
 */
const parameter = v.pipe(
  v.object({ nazwa: v.nullish(v.unknown(), ''), wartosc: v.string() }),
  v.transform(({ nazwa, wartosc }) => ({ name: String(nazwa), value: wartosc })),
);

/** Which journeys a ticket is good for: those on its own route, one way or both ways, or any. */
export const seasonRouteRules = ['oneDirection', 'bothDirections', 'anyRoute', 'unknown'] as const;

/** Offers that the app doesn't tell apart are sold as this one. */
const otherOffer = 58;

/** A tariff by which season tickets are sold. */
export const seasonOffer = v.pipe(
  v.object({
    kod: v.pipe(codeNumber, v.minValue(1)),
    typ: wholeNumber,
    opisy: v.nullish(textsOf({ name: descriptions('nazwa'), ...offerDescriptions }), []),
    przedsprzedaz: listOf(v.object({ przedsprzedazod: optionalDate, przedsprzedazdo: optionalDate })),
    klasy: wholeNumbers,
    kodyZakupoweZnizki: v.array(wholeNumber),
    kategoriePociagow: v.pipe(v.array(v.string()), v.readonly()),
    parametry: v.pipe(v.array(parameter), v.readonly()),
    warunkiZwrotu: v.pipe(v.array(returnTerm), v.readonly()),
    relacje: v.pipe(v.array(relation), v.readonly()),
    grupa: code,
    ofertaPromocyjna: v.nullish(v.boolean(), false),
    aktualizacjaData: optionalDate,
  }),
  v.transform((answer) => {
    // The replaced code isn't kept: 77 becomes 58, and its periods follow the rules for 58.
    const code = seasonOfferCodes.includes(answer.kod) ? answer.kod : otherOffer;
    // A period without a readable end adds nothing to the list.
    const published = answer.przedsprzedaz.flatMap((period) =>
      periodBetween(period.przedsprzedazod, period.przedsprzedazdo),
    );
    // A "typ" beyond the list of route rules gives "unknown". Discounts are made plain before
    // zeros are dropped, so 1010 stays as 1, while 0 or a code from 1000 to 1009 falls out.
    return {
      code,
      type: answer.typ,
      relation: seasonRouteRules[answer.typ] ?? 'unknown',
      ...answer.opisy,
      ...periodsOf(code, sortedByStart(published)),
      trainClass: withoutZeros(answer.klasy),
      /** Plain codes of the discounts that it admits. */
      discounts: withoutZeros(answer.kodyZakupoweZnizki.map(plainDiscountCode)),
      trainsCategories: answer.kategoriePociagow,
      parameters: answer.parametry,
      returnTerms: answer.warunkiZwrotu,
      relations: answer.relacje,
      period: answer.grupa,
      promotion: answer.ofertaPromocyjna,
      updatedOn: answer.aktualizacjaData,
    };
  }),
);

/**
 * The operator's card is built by hand in this shape, so a field added to the transform has to be
 * added in season-card.ts too.
 */
export type SeasonOffer = Readonly<v.InferOutput<typeof seasonOffer>>;
