import * as v from 'valibot';
import { parseJavaDateText } from '#core/time/warsaw-time';
import { text } from '#records/services/reference-values';
import { stationCodeOf } from '#records/stations/station-code';

const time = v.pipe(text, v.transform(parseJavaDateText));

/** Platforms are told in Arabic numerals: "IVa" is 4a. One may also have a name, such as "BUS". */
const platform = v.pipe(
  text,
  v.transform((name) => name.replace(/^[IVX]+(?=[a-z]?(?!\p{L}))/u, (numeral) => String(numberOf(numeral)))),
);

const digits: Readonly<Record<string, number>> = { I: 1, V: 5, X: 10 };

/** A digit before a larger one is taken away from it: "IX" is 9. */
function numberOf(numeral: string): number {
  const values = [...numeral].map((digit) => digits[digit] ?? 0);
  return values.reduce((sum, value, place) => sum + (value < (values[place + 1] ?? 0) ? -value : value), 0);
}

/** A station at which a train stops. */
export const trainStop = v.pipe(
  v.object({
    nazwaStacji: text,
    kodStacji: text,
    typStacji: text,
    peron: platform,
    tor: text,
    dataPrzyjazdu: time,
    dataWyjazdu: time,
    dataPrzyjazduRzeczywista: time,
    dataWyjazduRzeczywista: time,
  }),
  v.transform((answer) => ({
    stationName: answer.nazwaStacji,
    stationCode: stationCodeOf(Number.parseInt(answer.kodStacji, 10) || 0),
    stationType: answer.typStacji,
    platform: answer.peron,
    track: answer.tor,
    plannedArrival: answer.dataPrzyjazdu,
    plannedDeparture: answer.dataWyjazdu,
    /** As planned where the service knows no better. */
    arrival: answer.dataPrzyjazduRzeczywista ?? answer.dataPrzyjazdu,
    departure: answer.dataWyjazduRzeczywista ?? answer.dataWyjazdu,
  })),
);

export type TrainStop = Readonly<v.InferOutput<typeof trainStop>>;
