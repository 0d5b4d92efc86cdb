import { randomUUID } from 'node:crypto';
import type { Language } from '../language.ts';
import { offers } from '../reference/offers.ts';
import type { Books } from '../sale/books.ts';
import { refusedSale } from '../sale/refusals.ts';
import { findSeasonTicket } from '../sale/season-seat.ts';
import type { Ticket } from '../sale/ticket.ts';
import { findRide, isAbroad, type Ride } from '../timetable/trains.ts';
import { currentTime, warsawNow } from '../warsaw-time.ts';
import { domesticPrices, findReduction, reservationPrices, ridesReducedBy } from './domestic-prices.ts';
import { footprintText } from './footprint.ts';
import { internationalPrices } from './international-prices.ts';
import type { priceLine } from './price-line.ts';
import type { PriceQuestion, Section } from './price-question.ts';
import { priceTexts } from './price-texts.ts';
import { type RefusedPrice, refused } from './refusals.ts';
import { seasonPrices } from './season-sale.ts';
import { notesOn } from './train-notes.ts';
import { withVacancy } from './vacancy.ts';

/** What is bought, as the questions tell it. */
const [seasonTicket, seat] = [2, 3];

/** Groups have to book so many days ahead. */
const groupTicket = { offer: 14, days: 14 };

/** How many travel together, by offer. */
const partySizes: Readonly<Record<number, readonly [least: number, most: number]>> = {
  4: [2, 5],
  14: [2, 6],
  15: [2, 6],
};
const ordinaryParty = [1, 6] as const;

type PriceLine = ReturnType<typeof priceLine>;

type ToldPrices = { lines: readonly PriceLine[]; notes: readonly string[] } | { refusal: RefusedPrice };

export function checkPrice(books: Books, question: PriceQuestion, language: Language) {
  if (question.biletTyp === seasonTicket) return checkSeasonPrice(question, language);
  const now = currentTime();
  const rides = ridesOf(question.odcinki);
  const kilometres = rides.reduce((sum, { from, to }) => sum + to.kilometre - from.kilometre, 0);
  const refusal = whyNotSold(question.odcinki, rides);
  if (refusal) return refused(refusal, kilometres);
  const season = question.biletTyp === seat ? seasonTicketFor(books, question, rides) : undefined;
  if (typeof season === 'string') return { ...refusedSale(season), kilometry: kilometres };
  const told = pricesFor(question, rides, now, language, season);
  if ('refusal' in told) return refused(told.refusal, kilometres);
  return {
    bledy: [],
    ceny: told.lines.map((line) => withVacancy(line, rides, now, language)),
    cache: 0,
    komunikat: told.notes.join(' '),
    sladWeglowy: footprintText(kilometres, language),
    kilometry: kilometres,
    kodKorelacji: randomUUID(),
  };
}

function checkSeasonPrice({ odcinki, podrozni, ofertaKod }: PriceQuestion, language: Language) {
  const [section] = odcinki;
  const [traveller] = podrozni;
  const kilometry = section?.kilometry ?? 0;
  if (!section || !traveller || podrozni.length > 1) return refused('partySize', kilometry);
  const prices = seasonPrices(
    {
      offer: ofertaKod,
      firstDay: section.wyjazdData.toPlainDate(),
      from: section.stacjaOdKod ?? 0,
      to: section.stacjaDoKod ?? 0,
      kilometres: kilometry,
      discount: traveller.kodZakupowyZnizki,
    },
    language,
  );
  if (typeof prices === 'string') return refused(prices, kilometry);
  return {
    bledy: [],
    ceny: prices,
    cache: 0,
    komunikat: '',
    sladWeglowy: '',
    kilometry,
    kodKorelacji: randomUUID(),
  };
}

/** The season ticket with which a seat is wanted. Whose it is counts when the seat is sold. */
function seasonTicketFor(books: Books, { podrozni }: PriceQuestion, rides: readonly Ride[]) {
  const [{ biletPodstawowySeria = '', biletPodstawowyNr = '' } = {}] = podrozni;
  if (podrozni.length > 1) return 'oneSeatOnly';
  const found = findSeasonTicket(books, biletPodstawowySeria, Number(biletPodstawowyNr), rides);
  return typeof found === 'string' ? found : found.ticket;
}

/**
 * What the rides of a question cost, whether or not there are places left, or why nobody can tell. With a season ticket it is only
 * the seat.
 */
export function pricesFor(
  question: PriceQuestion,
  rides: readonly Ride[],
  now: number,
  language: Language,
  season: Ticket | undefined,
): ToldPrices {
  const answer = (lines: readonly PriceLine[], ...notes: readonly string[]) => ({
    lines,
    notes: [...notes, ...notesOn(rides, language)],
  });

  if (season) return answer(reservationPrices(rides, season));
  if (rides.some(isAbroad)) {
    return answer(internationalPrices(rides, question.powrot, question.podrozni, language));
  }
  const offer = offers.entries.find(({ kod }) => kod === question.ofertaKod);
  if (!offer) return { refusal: 'unknownOffer' };
  const [least, most] = partySizes[offer.kod] ?? ordinaryParty;
  const { length: travellers } = question.podrozni;
  if (travellers < least || travellers > most) return { refusal: 'partySize' };
  if (offer.kod === groupTicket.offer && isTooLateForGroup(question)) return { refusal: 'groupTooLate' };
  const party = question.podrozni.flatMap(({ kodZakupowyZnizki: code }) => findReduction(code) ?? []);
  if (party.length < question.podrozni.length) return { refusal: 'unknownDiscount' };
  const isPartly = party.some((reduction) => {
    const { length: reduced } = ridesReducedBy(reduction, offer, rides);
    return reduced > 0 && reduced < rides.length;
  });
  const notes = isPartly ? [priceTexts[language].discountOnSomeTrains] : [];
  return answer(domesticPrices(rides, offer, party, now, language), ...notes);
}

/** Whether one of the trains doesn't run, or has left. */
export function whyNotSold(sections: readonly unknown[], rides: readonly Ride[]): RefusedPrice | undefined {
  if (rides.length < sections.length) return 'noSuchTrain';
  return rides.some(({ from }) => from.departure < currentTime()) ? 'hasLeft' : undefined;
}

/** Those that there are. */
export function ridesOf(sections: readonly Omit<Section, 'kilometry'>[]): readonly Ride[] {
  return sections.flatMap((section) => rideOf(section) ?? []);
}

function rideOf({
  pociagNr,
  wyjazdData,
  stacjaOdKod,
  stacjaDoKod,
}: Omit<Section, 'kilometry'>): Ride | undefined {
  if (!pociagNr || !stacjaOdKod || !stacjaDoKod) return undefined;
  return findRide(pociagNr, wyjazdData, [stacjaOdKod, stacjaDoKod]);
}

function isTooLateForGroup({ odcinki: [first] }: PriceQuestion): boolean {
  const daysLeft = first && warsawNow().toPlainDate().until(first.wyjazdData.toPlainDate()).days;
  return daysLeft !== undefined && daysLeft < groupTicket.days;
}
