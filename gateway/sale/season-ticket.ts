/*
 * Makes the record of a season ticket from an offer's code, a first moment, an optional route, a
 * class and a traveller. The price comes from the offer, the length of the route, the class and
 * the discount; the last day comes from the offer's period and the first date. The books only give
 * the numbers here: holding the ticket and having it paid is left to the caller.
 */
import type { Temporal } from 'temporal-polyfill';
import { type Language, languageCodes } from '../language.ts';
import { seasonPrice } from '../prices/season-prices.ts';
import type { SeasonTicket } from '../reference/season-tickets/season-ticket.ts';
import { operatorCard, seasonTickets } from '../reference/season-tickets/season-tickets.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import type { Books } from './books.ts';
import { vatIn, vatRate } from './registration/luggage-prices.ts';
import { emptyTicket, type Ticket, type TicketSection, type TicketTraveller, ticketKinds } from './ticket.ts';

export interface SeasonTicketWish {
  /** The code of the season ticket, or of the operator's card. */
  readonly offer: number;
  /**
   * The time of day is kept for the start. The end depends on the date alone, as it is always the
   * last second of a day.
   */
  readonly validFrom: Temporal.PlainDateTime;
  /** Left out where the ticket holds everywhere. */
  readonly route?: Pick<TicketSection, 'stacjaOdKod' | 'stacjaDoKod' | 'kilometry'> | undefined;
  readonly travelClass: 1 | 2;
  readonly traveller: TicketTraveller;
}

/** A season ticket with numbers of its own, at its price, valid for as long as its offer says. */
export function seasonTicket(
  books: Books,
  { offer: code, validFrom, route, travelClass, traveller }: SeasonTicketWish,
  language: Language,
): Ticket {
  const offer = [...seasonTickets, operatorCard].find((one) => one.code === code);
  if (!offer) throw new Error(`No season ticket has the code ${code}`);
  // A ticket without a route is priced with 0 kilometres.
  const price = seasonPrice(offer, route?.kilometry ?? 0, travelClass, traveller.kodZakupowyZnizki);
  // The tax is a part of the price and isn't added to it, so cena stays as it was computed.
  const vat = vatIn(price, vatRate);
  return {
    ...emptyTicket,
    biletRodzaj: ticketKinds.season,
    ofertaKod: code,
    ofertaNazwa: offer.name[languageCodes[language]],
    transakcjaNr: books.nextNumber(),
    biletSeria: 'WE',
    biletNr: books.nextNumber(),
    sprzedazData: dateTimeText(warsawNow()),
    cena: price,
    ptuProcent: vatRate,
    ptuKwota: vat,
    cenaBilet: price,
    ptuBiletProcent: vatRate,
    ptuBiletKwota: vat,
    cenaBazowa: seasonPrice(offer, route?.kilometry ?? 0, travelClass),
    podrozni: [traveller],
    odcinki: [{ ...noTrain, ...route, klasa: travelClass }],
    waznoscBiletuOd: dateTimeText(validFrom),
    waznoscBiletuDo: `${lastDay(offer.period, validFrom.toPlainDate())} 23:59:59`,
  };
}

/**
 * A season ticket names no train, so these fields stay empty. The route is spread over them; where
 * there is none, both stations stay 0, which the check of a seat's route takes as valid
 * everywhere.
 */
const noTrain = {
  wyjazdData: '',
  przyjazdData: '',
  stacjaOdKod: 0,
  stacjaDoKod: 0,
  kilometry: 0,
  pociagStacjaKoncowaKod: 0,
  pociagNr: 0,
  pociagNazwa: '',
  pociagKategoriaNazwa: '',
  miejsca: [],
};

/**
 * The last day is included, so a week adds 6 days: begun on the 8th, it ends on the 14th.
 */
function lastDay(period: SeasonTicket['period'], first: Temporal.PlainDate): Temporal.PlainDate {
  switch (period) {
    case 'week':
      return first.add({ days: 6 });
    case 'weekend':
      // Monday is 1 and Sunday is 7. From Friday, 8 January 2027, 7 - 5 = 2 days lead to Sunday
      // the 10th; a start on Sunday adds none.
      return first.add({ days: 7 - first.dayOfWeek });
    case 'month':
      return dayBeforeSameDate(first, 1);
    case 'quarter':
      return dayBeforeSameDate(first, 3);
    case 'year':
      // The calendar year ends the ticket, however late in the year it began.
      return first.with({ month: 12, day: 31 });
    case 'none':
      return first.add({ years: 1 }).subtract({ days: 1 });
  }
}

/** Months later. A month that has no such date counts to its end. */
function dayBeforeSameDate(first: Temporal.PlainDate, months: number): Temporal.PlainDate {
  // Temporal shortens a date that doesn't exist to the last day of its month: 31 January and one
  // month give 28 February 2027.
  const sameDate = first.add({ months });
  // A smaller day means that the date was shortened, and 28 February is then already the last day.
  // From 28 January the day stays 28, so one is subtracted and the ticket ends on 27 February.
  return sameDate.day < first.day ? sameDate : sameDate.subtract({ days: 1 });
}
