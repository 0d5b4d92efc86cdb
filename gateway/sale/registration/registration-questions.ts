import * as v from 'valibot';
import { localTime } from '../../local-time.ts';
import { stations } from '../../reference/stations.ts';

const wholeNumber = v.pipe(v.number(), v.integer(), v.minValue(0));
const positive = v.pipe(wholeNumber, v.minValue(1));
/** How many dogs, bicycles or pieces of luggage come along. Each is dealt with by itself, so a senseless number would stop the server. */
export const broughtAlong = v.pipe(wholeNumber, v.maxValue(99));
const language = v.pipe(v.string(), v.regex(/^[A-Z]{2}$/, 'must be a language in capitals'));

/** Gives the code of the timetable; 0 is no station. */
const stationByEva = v.pipe(
  positive,
  v.transform((code) => stations.entries.find(({ kodEVA }) => kodEVA === code)),
  v.transform((found) => (found ? found.kod || found.kodEVA : 0)),
);

const place = v.object({
  miejsceTypKod: wholeNumber,
  usytowanieKod: wholeNumber,
  /** 0 is any place, 1 one beside the named one, 2 the named one, 3 that of somebody else. */
  wyborMiejscaRodzaj: v.picklist([0, 1, 2, 3]),
  wagonNr: wholeNumber,
  miejsceNr: wholeNumber,
  plecKod: v.picklist([0, 1, 2]),
});

const section = v.object({
  wyjazdData: localTime,
  stacjaOdKod: positive,
  stacjaDoKod: positive,
  pociagNr: positive,
  klasa: v.picklist([1, 2]),
  miejsca: v.array(place),
});

const traveller = v.object({ kodZakupowyZnizki: wholeNumber, spolkaKolejowaKod: wholeNumber });

export const questionAtHome = v.object({
  biletTyp: v.picklist([1, 3]),
  ofertaKod: positive,
  liczbaRowerow: broughtAlong,
  biletPodstawowySeria: v.string(),
  biletPodstawowyNr: wholeNumber,
  jezyk: language,
  odcinki: v.pipe(v.array(v.object({ ...section.entries, kilometry: wholeNumber })), v.minLength(1)),
  podrozni: v.pipe(v.array(traveller), v.minLength(1)),
  /** 1 is an exchange of the transaction that is named. */
  rodzajOperacji: v.picklist([0, 1]),
  wymianaTransakcjaNr: v.nullable(positive),
});

/** The route in the place of trains. Without stations, the ticket holds everywhere. */
export const seasonQuestion = v.object({
  biletTyp: v.literal(2),
  ofertaKod: positive,
  liczbaRowerow: v.literal(0),
  jezyk: language,
  odcinki: v.tuple([
    v.object({
      ...section.entries,
      stacjaOdKod: wholeNumber,
      stacjaDoKod: wholeNumber,
      pociagNr: v.literal(0),
      kilometry: wholeNumber,
    }),
  ]),
  podrozni: v.tuple([traveller]),
  rodzajOperacji: v.literal(0),
});

export const questionAbroad = v.object({
  biletTyp: v.literal(1),
  odcinki: v.pipe(
    v.array(
      v.object({
        ...section.entries,
        stacjaOdKod: stationByEva,
        stacjaDoKod: stationByEva,
        miejsca: v.array(v.object({ ...place.entries, miejsceRodzaj: v.picklist([1, 2, 3]) })),
      }),
    ),
    v.minLength(1),
  ),
  podrozni: v.pipe(
    v.array(
      v.object({
        ...traveller.entries,
        imie: v.pipe(v.string(), v.nonEmpty()),
        nazwisko: v.pipe(v.string(), v.nonEmpty()),
        dataUrodzenia: v.nullable(v.pipe(v.string(), v.isoDate())),
        podrozZOpiekunem: v.boolean(),
        typBiletuOpiekuna: v.picklist([0, 1, 2]),
      }),
    ),
    v.minLength(1),
  ),
  /** The terms of the price that was chosen, as they were told with it. */
  kodyOfert: v.pipe(v.array(v.string()), v.minLength(1)),
  liczbaRowerow: broughtAlong,
  liczbaBagazy: broughtAlong,
  liczbaPsow: broughtAlong,
  powrot: v.literal(false),
  jezyk: language,
});

export type PlaceQuestion = v.InferOutput<typeof place>;
export type SectionQuestion = v.InferOutput<typeof section>;
export type QuestionAtHome = v.InferOutput<typeof questionAtHome>;
export type SeasonQuestion = v.InferOutput<typeof seasonQuestion>;
export type QuestionAbroad = v.InferOutput<typeof questionAbroad>;
