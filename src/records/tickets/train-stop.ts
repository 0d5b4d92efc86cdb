import * as v from 'valibot';
import { parseJavaDateText } from '#core/time/warsaw-time';
import { text } from '#records/services/reference-values';
import { stationCodeOf } from '#records/stations/station-code';

const time = v.pipe(text, v.transform(parseJavaDateText));

/** A station at which a train stops. */
export const trainStop = v.pipe(
  v.object({
    nazwaStacji: text,
    kodStacji: text,
    typStacji: text,
    peron: text,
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
