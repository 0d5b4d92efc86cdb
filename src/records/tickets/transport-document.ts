import * as v from 'valibot';
import { endOfDay } from '#core/time/warsaw-time';
import { money } from '#records/money';
import { optionalDate, wholeNumber } from '#records/services/read-values';
import { text, whole } from '#records/services/reference-values';
import { stationCodeOf } from '#records/stations/station-code';

const answer = v.object({
  seriaDokumentu: text,
  numerDokumentu: text,
  dataSprzedazy: optionalDate,
  obowiazujeOd: optionalDate,
  obowiazujeDo: optionalDate,
  numerOferty: whole,
  klasa: whole,
  liczbaN: whole,
  liczbaU: whole,
  kodZnizki: v.nullish(wholeNumber, 1),
  stacjaOdjazdu: whole,
  stacjaPrzyjazdu: whole,
  odleglosc: whole,
  podrozny: text,
  kwota: whole,
  /** The rate: "8%". */
  ptu: text,
  kwotaPtu: whole,
});

/** A ticket that was bought at a ticket office and can be added to the wallet. Its kind is the one that was asked for. */
export function transportDocument(documentType: number) {
  return v.pipe(
    answer,
    v.transform((answer) => ({
      documentType,
      series: answer.seriaDokumentu,
      number: answer.numerDokumentu,
      saleDate: answer.dataSprzedazy,
      validFrom: answer.obowiazujeOd,
      validTo: answer.obowiazujeDo && endOfDay(answer.obowiazujeDo),
      offerCode: answer.numerOferty,
      trainClass: answer.klasa,
      /** How many travel at the full fare, and how many at a reduced one. */
      fullFares: answer.liczbaN,
      reducedFares: answer.liczbaU,
      discountCode: answer.kodZnizki,
      stationFromCode: stationCodeOf(answer.stacjaOdjazdu),
      stationToCode: stationCodeOf(answer.stacjaPrzyjazdu),
      /** In kilometres. */
      distance: answer.odleglosc,
      travelerName: answer.podrozny,
      price: money({
        gross: answer.kwota,
        vat: answer.kwotaPtu,
        vatRate: Number.parseInt(answer.ptu.replaceAll('%', ''), 10) || 0,
      }),
    })),
  );
}

export type TransportDocument = Readonly<v.InferOutput<ReturnType<typeof transportDocument>>>;
