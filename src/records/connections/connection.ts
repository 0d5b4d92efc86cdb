import * as v from 'valibot';
import { minutesBetween } from '#core/time/warsaw-time';
import type { CompartmentGender } from '#records/sale-codes';
import { fromLanguageMap } from '#records/services/localized-names';
import { listOf, readableOnes, wholeNumber } from '#records/services/read-values';
import { requiredDate, text, whole } from '#records/services/reference-values';
import { stationCodeOf } from '#records/stations/station-code';

/** The seat maps that there are for a train: none, or those of the first or the second service. */
export type GrmType = 'noGrm' | 'grm' | 'grm2';

/** In the order of their numbers. */
const genders: readonly CompartmentGender[] = ['any', 'male', 'female', 'mix'];

const compartmentGenders = v.pipe(
  v.nullish(v.array(wholeNumber), [0]),
  v.transform((numbers) => genders.filter((_, number) => numbers.includes(number))),
  v.readonly(),
);

const remark = v.pipe(v.union([v.string(), v.number()]), v.transform(String));
const stationNumber = v.pipe(whole, v.transform(stationCodeOf));

const placeTypes = v.pipe(
  v.nullish(readableOnes(wholeNumber, 'createPlacesTypesList'), []),
  v.transform((types) => types.filter((type) => type > 0)),
  v.readonly(),
);

/** A text in several languages, each under a key such as `trescPL`. */
const passengerNote = v.pipe(
  v.record(v.string(), v.unknown()),
  v.transform((texts) =>
    fromLanguageMap(
      Object.fromEntries(Object.entries(texts).map(([key, text]) => [key.replace('tresc', ''), text])),
    ),
  ),
);

const connectionLeg = v.pipe(
  v.object({
    stacjaWyjazdu: stationNumber,
    stacjaPrzyjazdu: stationNumber,
    stacjaWyjazduMeta: whole,
    stacjaPrzyjazduMeta: whole,
    nrPociagu: whole,
    kategoriaPociagu: text,
    nazwaPociagu: text,
    dataWyjazdu: requiredDate,
    dataPrzyjazdu: requiredDate,
    czasJazdy: whole,
    uwagi: v.nullish(readableOnes(remark, 'createAttentionsList'), []),
    rodzajeMiejsc: v.nullish(readableOnes(wholeNumber, 'createPlacesKindsList'), []),
    typyMiejsc: placeTypes,
    grm: v.optional(v.unknown()),
    informacjePasazerskie: v.pipe(listOf(passengerNote), v.readonly()),
    kilometry: whole,
    przedzialPlec: compartmentGenders,
  }),
  v.transform((answer) => ({
    fromStation: answer.stacjaWyjazdu,
    toStation: answer.stacjaPrzyjazdu,
    /** Whether the station stands for a whole city: 0 for no, 2 where the sale service chose that by itself. */
    fromMetastation: answer.stacjaWyjazduMeta,
    toMetastation: answer.stacjaPrzyjazduMeta,
    /** 0 where the train has none. */
    trainNumber: answer.nrPociagu,
    category: answer.kategoriaPociagu,
    trainName: answer.nazwaPociagu,
    departure: answer.dataWyjazdu,
    arrival: answer.dataPrzyjazdu,
    durationMinutes: answer.czasJazdy || minutesBetween(answer.dataWyjazdu, answer.dataPrzyjazdu),
    /** Codes such as "RP". */
    remarks: answer.uwagi,
    /** 1 is a seat, 2 a couchette, 3 a bed in a sleeping car. */
    placeKinds: answer.rodzajeMiejsc,
    /** What there are special places for: 52 is silence, 6 a wheelchair, 24 a bicycle. */
    placeTypes: answer.typyMiejsc,
    seatMapKind: (answer.grm === 1 ? 'grm' : 'noGrm') as GrmType,
    passengerNotes: answer.informacjePasazerskie,
    distanceKm: answer.kilometry,
    /** Whom its compartments are for. */
    compartmentGenders: answer.przedzialPlec,
  })),
  v.readonly(),
);

/** The part of a connection that is made on one train. */
export type ConnectionLeg = v.InferOutput<typeof connectionLeg>;

const connection = v.pipe(
  v.object({
    dataWyjazdu: requiredDate,
    dataPrzyjazdu: requiredDate,
    czasJazdy: wholeNumber,
    czasNaPrzesiadke: wholeNumber,
    pociagi: v.pipe(v.array(connectionLeg), v.minLength(1), v.readonly()),
  }),
  v.transform((answer) => ({
    departure: answer.dataWyjazdu,
    arrival: answer.dataPrzyjazdu,
    durationMinutes: answer.czasJazdy || minutesBetween(answer.dataWyjazdu, answer.dataPrzyjazdu),
    /** The time spent on all changes together. */
    changeMinutes: answer.czasNaPrzesiadke,
    /** In the order of travel; there is at least one. */
    legs: answer.pociagi,
  })),
  v.readonly(),
);

/** A way to get from one station to another: one train, or several with changes between them. */
export type Connection = v.InferOutput<typeof connection>;

const readableConnections = readableOnes(connection, 'wyszukajPolaczenia');

/**
 * The answer to a search. A connection that can't be read is left out, for the others are still worth showing. Where there are
 * none to show for that, the answer can't be read.
 */
export const foundConnections = v.pipe(
  v.object({ polaczenia: v.array(v.unknown()) }),
  v.transform(({ polaczenia: told }) => ({ told, readable: v.parse(readableConnections, told) })),
  v.check(({ told, readable }) => told.length === 0 || readable.length > 0, 'No connection can be read'),
  v.transform(({ readable }) => readable),
);

/** The trains that the traveller changes to. */
export function innerLegs({ legs }: Connection): readonly ConnectionLeg[] {
  return legs.slice(1);
}

/** How many midnights the journey passes. */
export function daysUnderway({ departure, arrival }: Pick<Connection, 'departure' | 'arrival'>): number {
  return departure.toPlainDate().until(arrival.toPlainDate()).days;
}

/** Whether so many minutes between two trains are few enough to make the traveller hurry. */
export function isShortChange(minutes: number): boolean {
  return minutes <= 10;
}

/** Whether a train that is a little late is enough to miss the next one. */
export function isMissable(minutes: number): boolean {
  return minutes > 0 && minutes < 10;
}
