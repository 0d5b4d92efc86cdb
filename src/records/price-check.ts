import * as v from 'valibot';
import { money } from './money';
import { isHarmless, type PriceLine } from './price-line';
import { listOf, optionalDate, wholeNumber } from './services/read-values';
import { text, whole } from './services/reference-values';

/** Message codes repeat after so many. */
const messageCodes = 2_000;

/** A number up to the greatest that the app knows; any other counts as 0. */
function upTo(greatest: number) {
  return v.pipe(
    whole,
    v.transform((value) => (value >= 1 && value <= greatest ? value : 0)),
  );
}

const flag = v.nullish(v.boolean());

const price = v.pipe(
  v.object({
    cena: v.nullish(wholeNumber),
    cenaEuro: whole,
    cenaTypKod: v.nullish(wholeNumber, 1),
    cenaTypNazwa: text,
    komunikatKod: whole,
    komunikatTekst: text,
    oferta: upTo(4),
    elastycznosc: upTo(3),
    zwrotInfo: text,
    rodzajMiejscaKod: whole,
    klasa: whole,
    kodPropozycji: text,
    kodyOfert: listOf(v.pipe(v.union([v.string(), v.number()]), v.transform(String))),
    czyPropozycjaZwrotna: flag,
    czyPropozycjaWymienialna: flag,
    dataWaznosciPropozycji: optionalDate,
  }),
  v.transform(
    (answer): Omit<PriceLine, 'cached'> => ({
      placeKind: answer.rodzajMiejscaKod,
      travelClass: answer.klasa,
      price: money({ gross: answer.cena ?? 0 }),
      isFree: answer.cena === 0,
      euroPrice: money({ gross: answer.cenaEuro, currency: '€' }),
      priceType: answer.cenaTypKod,
      priceTypeName: answer.cenaTypNazwa,
      messageCode: answer.komunikatKod % messageCodes,
      message: answer.komunikatTekst,
      offer: answer.oferta,
      flexibility: answer.elastycznosc,
      offerCodes: answer.kodyOfert,
      proposalCode: answer.kodPropozycji || crypto.randomUUID(),
      validTo: answer.dataWaznosciPropozycji,
      refundable: answer.czyPropozycjaZwrotna ?? undefined,
      exchangeable: answer.czyPropozycjaWymienialna ?? false,
      // How a ticket is refunded says nothing about one that isn't.
      refundInfo: answer.czyPropozycjaZwrotna === false ? '' : answer.zwrotInfo,
    }),
  ),
);

/** Only a mere seat can cost nothing. Any other place is closed by such a price. */
function pricesOf({ canBeFree }: { canBeFree: boolean }) {
  return v.pipe(
    v.object({
      ceny: listOf(price),
      cache: v.optional(v.unknown()),
      komunikat: v.nullish(v.string()),
      komunikatTekst: text,
      sladWeglowy: text,
      kilometry: whole,
      kodKorelacji: v.string(),
    }),
    v.transform((answer) => ({
      lines: answer.ceny.map(
        (line): PriceLine => ({
          ...line,
          isFree: canBeFree && line.isFree && isHarmless(line.messageCode),
          cached: answer.cache === 1,
        }),
      ) as readonly PriceLine[],
      message: answer.komunikat ?? answer.komunikatTekst,
      carbonFootprint: answer.sladWeglowy,
      distanceKm: answer.kilometry,
      correlationCode: answer.kodKorelacji,
    })),
    v.readonly(),
  );
}

/** What a connection costs: a line for each class, kind of place and offer. */
export const priceCheckResult = pricesOf({ canBeFree: false });
/** The same for somebody who has a ticket and needs a seat only. */
export const seatPriceResult = pricesOf({ canBeFree: true });

export type PriceCheckResult = v.InferOutput<typeof priceCheckResult>;
