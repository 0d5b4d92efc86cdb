import type { Account } from '../../accounts/account.ts';
import type { TakenPlaces } from '../../availability/free-places.ts';
import type { Language } from '../../language.ts';
import { fullFare, supplement } from '../../prices/fares.ts';
import { exchangeRate, internationalPrices, refundShare } from '../../prices/international-prices.ts';
import { pricesFor, ridesOf, whyNotSold } from '../../prices/price-check.ts';
import type { Traveller } from '../../prices/price-question.ts';
import { refused } from '../../prices/refusals.ts';
import { notesOn } from '../../prices/train-notes.ts';
import { operatorCard } from '../../reference/season-tickets/season-tickets.ts';
import type { Ride } from '../../timetable/trains.ts';
import { currentTime, dateTimeText, warsawNow } from '../../warsaw-time.ts';
import { type Books, whyNotValid } from '../books.ts';
import { offerNames } from '../offer-names.ts';
import { type RefusedSale, refusedSale } from '../refusals.ts';
import { isAbroad, whyNotExchanged } from '../returns/return-terms.ts';
import { findSeasonTicket } from '../season-seat.ts';
import { emptyTicket, isReservation, type Ticket, type TicketSection, ticketKinds } from '../ticket.ts';
import { ticketAnswer } from '../ticket-answer.ts';
import { timeText } from '../time-text.ts';
import { luggagePrice, vatIn, vatRate } from './luggage-prices.ts';
import type { QuestionAbroad, QuestionAtHome, SectionQuestion } from './registration-questions.ts';
import { placeKindOf, seatTravellers } from './seat-travellers.ts';

/** What is bought: 3 is only a place for somebody who has a ticket. */
const reservation = 3;

const regularOffer = 1;

/** Notes on a price that can be paid all the same. */
const harmless = [0, 999];

/** Holds the places of a journey at home, at the price that was told for it. */
export function registerAtHome(
  books: Books,
  taken: TakenPlaces,
  question: QuestionAtHome,
  language: Language,
  { id: owner }: Account,
) {
  const { odcinki: sections, podrozni: travellers, wymianaTransakcjaNr: exchanged } = question;
  const isExchange = question.rodzajOperacji === 1;
  const isSeat = question.biletTyp === reservation;
  const notReplaced = isExchange && whyNotReplaced(books, owner, exchanged ?? 0, isSeat);
  if (notReplaced) return refusedSale(notReplaced);

  const rides = ridesOf(sections);
  const refusal = whyNotSold(sections, rides);
  if (refusal) return refused(refusal, 0);
  const season = isSeat ? seasonTicketFor(books, owner, question, rides) : undefined;
  if (typeof season === 'string') return refusedSale(season);
  const party = travellers.map(({ kodZakupowyZnizki }) => ({ ...alone, kodZakupowyZnizki }));
  const asked = { ...question, podrozni: party, powrot: false, opcjonalnie: false };
  const told = pricesFor(asked, rides, currentTime(), language, season);
  if ('refusal' in told) return refused(told.refusal, 0);
  const kind = placeKindOf(rides, sections);
  const travelClass = sections[0]?.klasa;
  const line = told.lines.find((one) => one.rodzajMiejscaKod === kind && one.klasa === travelClass);
  if (!line || !harmless.includes(line.komunikatKod)) return refusedSale('noSuchPrice');

  const givenBack = isExchange ? books.placesOf(exchanged ?? 0) : [];
  const seated = seatAll(rides, { ...question, givenBack }, kind, taken, language);
  if (typeof seated === 'string') return refusedSale(seated);

  const place = { kind, travelClass: line.klasa };
  const berths = season ? 0 : supplement(rides, place) * travellers.length;
  const bicycles = luggagePrice('bicycle', question.liczbaRowerow);
  const price = line.cena - berths;
  const vat = [price, berths, bicycles].map((part) => vatIn(part, vatRate));
  const [ticketVat = 0, berthVat = 0, bicycleVat = 0] = vat;
  const offerName = season ? offerNames.reservation : offerNames.atHome[question.ofertaKod];
  const ticket: Ticket = {
    ...newTicket(books, 'WN', rides, seated.sections),
    biletRodzaj: season ? reservationKind(season) : ticketKinds.atHome,
    // By the code of a season ticket, a place would count as one.
    ofertaKod: season ? regularOffer : question.ofertaKod,
    ofertaNazwa: offerName?.[language] ?? '',
    poziomCenowy: line.cenaTypNazwa.split('/')[0] ?? '',
    biletPodstawowySeria: question.biletPodstawowySeria,
    biletPodstawowyNr: question.biletPodstawowyNr,
    cena: line.cena + bicycles,
    ptuProcent: vatRate,
    ptuKwota: ticketVat + berthVat + bicycleVat,
    cenaBilet: price,
    ptuBiletProcent: vatRate,
    ptuBiletKwota: ticketVat,
    cenaRezerwacja: berths,
    ptuRezerwacjaProcent: vatRate,
    ptuRezerwacjaKwota: berthVat,
    cenaBazowa: season ? line.cena : fullFare(rides, place) * travellers.length + berths,
    liczbaRowerow: question.liczbaRowerow,
    cenaRowery: bicycles,
    ptuRoweryProcent: vatRate,
    ptuRoweryKwota: bicycleVat,
    podrozni: travellers,
    komunikaty: told.notes,
  };
  const replaces = isExchange && exchanged !== null ? books.firstOf(exchanged) : undefined;
  books.hold(owner, { ticket, places: seated.keys, replaces });
  return { bledy: [], ...ticketAnswer(books, ticket) };
}

/** Holds the places of a journey abroad, by the terms that the price was told with. A way there and back can be one ticket. */
export function registerAbroad(
  books: Books,
  taken: TakenPlaces,
  question: QuestionAbroad,
  language: Language,
  { id: owner }: Account,
) {
  const { odcinki: sections, kodyOfert } = question;
  const rides = ridesOf(sections);
  const refusal = whyNotSold(sections, rides);
  if (refusal) return refused(refusal, 0);
  const party = partyAbroad(question);
  const lines = [false, true].flatMap((isReturn) => internationalPrices(rides, isReturn, party, language));
  const line = lines.find((one) => one.kodyOfert.join() === kodyOfert.join());
  if (!line || line.klasa !== sections[0]?.klasa) return refusedSale('noSuchPrice');

  const seated = seatAll(rides, question, line.rodzajMiejscaKod, taken, language);
  if (typeof seated === 'string') return refusedSale(seated);

  const dogs = luggagePrice('dog', question.liczbaPsow);
  const baggage = luggagePrice('baggage', question.liczbaBagazy);
  const bicycles = luggagePrice('bicycle', question.liczbaRowerow);
  const luggage = dogs + baggage + bicycles;
  const ticket: Ticket = {
    ...newTicket(books, 'WH', rides, seated.sections),
    biletRodzaj: ticketKinds.abroad,
    ofertaKod: line.oferta,
    ofertaNazwa: offerNames.abroad[line.oferta]?.[language] ?? '',
    cena: line.cena + luggage,
    cenaBilet: line.cena,
    cenaBazowa: line.cena,
    cenaEuro: line.cenaEuro + Math.round(luggage / exchangeRate),
    liczbaPsow: question.liczbaPsow,
    cenaPsy: dogs,
    liczbaBagazy: question.liczbaBagazy,
    cenaBagaze: baggage,
    liczbaRowerow: question.liczbaRowerow,
    cenaRowery: bicycles,
    podrozni: question.podrozni.map((traveller, index) => ({
      ...traveller,
      wspolneMiejsce: party[index]?.wspolneMiejsce ?? 0,
    })),
    komunikaty: [line.zwrotInfo, ...notesOn(rides, language)].filter(Boolean),
  };
  books.hold(owner, { ticket, places: seated.keys, promisedRefund: refundShare(line.elastycznosc) });
  return { bledy: [], ...ticketAnswer(books, ticket) };
}

const alone = { podrozZOpiekunem: 0, typOpiekuna: 0, wspolneMiejsce: 0 } as const;

/** The price depends on who sits on the place of somebody else: the youngest, as many as the places tell. */
function partyAbroad({ odcinki: [first], podrozni }: QuestionAbroad): readonly Traveller[] {
  const sharing = first?.miejsca.filter(({ wyborMiejscaRodzaj }) => wyborMiejscaRodzaj === 3).length ?? 0;
  const youngest = podrozni
    .toSorted((one, other) => (other.dataUrodzenia ?? '').localeCompare(one.dataUrodzenia ?? ''))
    .slice(0, sharing);
  return podrozni.map((traveller) => ({
    ...alone,
    kodZakupowyZnizki: traveller.kodZakupowyZnizki,
    dataUrodzenia: traveller.dataUrodzenia ?? undefined,
    wspolneMiejsce: youngest.includes(traveller) ? 1 : 0,
  }));
}

/** Why no other ticket at home can take the place of one. Only a seat can take that of a seat. */
function whyNotReplaced(
  books: Books,
  owner: number,
  number: number,
  isSeat: boolean,
): RefusedSale | undefined {
  const old = books.ownTicket(owner, number);
  if (!old) return 'unknownTicket';
  const refusal = whyNotValid(old.transaction.state) ?? whyNotExchanged(old, currentTime());
  return refusal ?? (isAbroad(old) || isReservation(old.ticket) !== isSeat ? 'notExchanged' : undefined);
}

/** The season ticket that a place is asked for, or why this traveller gets none with it. */
function seasonTicketFor(
  books: Books,
  owner: number,
  { biletPodstawowySeria, biletPodstawowyNr, ...question }: QuestionAtHome,
  rides: readonly Ride[],
): Ticket | RefusedSale {
  const found = findSeasonTicket(books, biletPodstawowySeria, biletPodstawowyNr, rides);
  if (typeof found === 'string') return found;
  if (found.owner !== owner) return 'unknownTicket';
  const { odcinki: sections, podrozni: travellers, liczbaRowerow: bicycles } = question;
  const seats = Math.max(travellers.length, ...sections.map(({ miejsca }) => miejsca.length));
  if (seats > 1 || bicycles > 0) return 'oneSeatOnly';
  const travelClass = found.ticket.odcinki[0]?.klasa ?? 2;
  return sections.every(({ klasa }) => klasa >= travelClass) ? found.ticket : 'notValidInClass';
}

function reservationKind({ ofertaKod }: Ticket): number {
  return ofertaKod === operatorCard.code ? ticketKinds.cardReservation : ticketKinds.reservation;
}

/** The places on all trains, or what the party can't travel without and doesn't get. */
function seatAll(
  rides: readonly Ride[],
  question: { odcinki: readonly SectionQuestion[]; liczbaRowerow: number; givenBack?: readonly string[] },
  kind: number,
  taken: TakenPlaces,
  language: Language,
) {
  const { odcinki: sections, liczbaRowerow: bicycles, givenBack = [] } = question;
  const keys: string[] = [];
  const seated: TicketSection[] = [];
  for (const [index, ride] of rides.entries()) {
    const section = sections[index];
    if (!section) continue;
    const found = seatTravellers(ride, { ...section, bicycles, givenBack }, kind, taken, language);
    if (typeof found === 'string') return found;
    keys.push(...found.keys);
    seated.push(sectionOf(ride, section.klasa, found.places));
  }
  return { keys, sections: seated };
}

function sectionOf(
  { train, from, to }: Ride,
  travelClass: number,
  places: TicketSection['miejsca'],
): TicketSection {
  return {
    wyjazdData: timeText(from.departure),
    przyjazdData: timeText(to.arrival),
    stacjaOdKod: from.station,
    stacjaDoKod: to.station,
    pociagStacjaKoncowaKod: train.calls.at(-1)?.station ?? to.station,
    pociagNr: train.number,
    pociagNazwa: train.name,
    pociagKategoriaNazwa: train.category,
    klasa: travelClass,
    kilometry: to.kilometre - from.kilometre,
    miejsca: places,
  };
}

/** A ticket with numbers of its own and without a price. */
function newTicket(
  books: Books,
  series: string,
  rides: readonly Ride[],
  sections: readonly TicketSection[],
): Ticket {
  return {
    ...emptyTicket,
    transakcjaNr: books.nextNumber(),
    biletSeria: series,
    biletNr: books.nextNumber(),
    sprzedazData: dateTimeText(warsawNow()),
    odcinki: sections,
    waznoscBiletuOd: timeText(rides[0]?.from.departure ?? 0),
    waznoscBiletuDo: timeText(rides.at(-1)?.to.arrival ?? 0),
  };
}
