import * as v from 'valibot';
import { listOf, optionalDate, wholeNumber } from '#records/services/read-values';
import { text, whole } from '#records/services/reference-values';
import { stationCodeOf } from '#records/stations/station-code';

const seat = v.pipe(
  v.object({
    wagonNr: whole,
    miejsceNr: whole,
    usytuowanieKod: v.nullish(wholeNumber),
    usytuowanieNazwa: v.nullish(v.string()),
    // The service spells these two in both ways.
    usytowanieKod: whole,
    usytowanieNazwa: text,
    plecKod: v.nullish(wholeNumber),
    miejsceTypKod: whole,
    miejsceTypNazwa: text,
  }),
  v.transform((answer) => ({
    carriageNo: answer.wagonNr,
    seatNo: answer.miejsceNr,
    /** Where in the carriage it is, such as at the window. */
    seatCode: answer.usytuowanieKod ?? answer.usytowanieKod,
    seatName: answer.usytuowanieNazwa ?? answer.usytowanieNazwa,
    sexCode: answer.plecKod ?? undefined,
    typeCode: answer.miejsceTypKod,
    typeName: answer.miejsceTypNazwa,
  })),
);

export type TicketSeat = Readonly<v.InferOutput<typeof seat>>;

/** The part of a journey that is made on one train. */
export const ticketSection = v.pipe(
  v.object({
    wyjazdData: optionalDate,
    przyjazdData: optionalDate,
    stacjaOdKod: whole,
    stacjaDoKod: whole,
    pociagStacjaKoncowaKod: whole,
    pociagNr: whole,
    pociagNazwa: text,
    pociagKategoriaNazwa: text,
    klasa: whole,
    kilometry: whole,
    nrReferencyjnyRezerwacji: text,
    miejsca: listOf(seat),
  }),
  v.transform((answer) => ({
    dateStart: answer.wyjazdData,
    dateEnd: answer.przyjazdData,
    stationFromCode: stationCodeOf(answer.stacjaOdKod),
    stationToCode: stationCodeOf(answer.stacjaDoKod),
    /** Where the train itself ends. */
    trainEndStation: stationCodeOf(answer.pociagStacjaKoncowaKod),
    trainNo: answer.pociagNr,
    trainName: answer.pociagNazwa,
    trainCategory: answer.pociagKategoriaNazwa,
    carriageClass: answer.klasa,
    /** In kilometres. */
    sectionLength: answer.kilometry,
    reservationRefNo: answer.nrReferencyjnyRezerwacji,
    seats: answer.miejsca as readonly TicketSeat[],
  })),
);

export type TicketSection = Readonly<v.InferOutput<typeof ticketSection>>;
