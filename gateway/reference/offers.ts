/*
 * Builds the table of offers for single tickets, each with the discounts that its travellers may
 * combine with it. The discount lists are worked out once, when the module loads, by filtering the
 * shared reductions through codesOf, so a reduction added there can appear in an offer without a
 * change here. The offers are then mapped to entries that share one validity, one class value and
 * one list of train categories. Only code, name, discounts and texts differ between them.
 */
import { alwaysFrom, alwaysTo } from './always.ts';
import { reductions } from './reductions/reductions.ts';
import type { ReferenceTable } from './reference-table.ts';
import { descriptions, type Texts } from './texts.ts';

/**
 * The code that reductions.ts gives the full fare. It has a kind of its own, so a filter for
 * statutory reductions misses it and offers that allow it must add it by hand.
 */
const fullFare = 1;
/**
 * The code of the commercial reduction of 30 percent for families. The ordinary ticket leaves it
 * out and the family ticket lists it, so it can be had only with the latter.
 */
const familyTicket = 65;
/**
 * Shared by the three offers for families and groups. Reductions for season tickets are left out,
 * because these are all single tickets.
 */
const statutory = codesOf(({ kind, season }) => kind === 'statutory' && !season);

/**
 * Gives the short codes, such as 65, and not purchase codes such as 1650, as the table of
 * discounts is keyed by the short ones. The order is that of reductions, ascending by code. As a
 * function declaration it is hoisted, which lets the constant above call it.
 */
function codesOf(wanted: (reduction: (typeof reductions)[number]) => boolean): number[] {
  return reductions.filter(wanted).map(({ code }) => code);
}

/**
 * An offer as it is written down here, before it is mapped to the keys of the published entry.
 */
interface Offer {
  code: number;
  name: string;
  /** The short codes of what its travellers may have. */
  discounts: readonly number[];
  /**
   * Becomes opisKrotki, the brief line, while the next field becomes opisDlugi, the full
   * explanation.
   */
  short: Texts;
  long: Texts;
}

/**
 * The ordinary ticket takes every reduction that is neither for families nor for seasons,
 * commercial and employee ones included. The family ticket has 65 where the group and large family
 * tickets have 1, so on it the full fare can't be picked.
 */
const singleTickets: readonly Offer[] = [
  {
    code: 1,
    name: 'Bilet jednorazowy',
    discounts: codesOf(({ code, season }) => code !== familyTicket && !season),
    short: {
      PL: 'Na wybrany pociąg',
      EN: 'For the train you choose',
      DE: 'Für den Zug deiner Wahl',
      UA: 'На вибраний поїзд',
      RU: 'На выбранный поезд',
    },
    long: {
      PL: 'Jeden przejazd z miejscem w pociągu, który wybierzesz.',
      EN: 'One journey with a seat on the train you choose.',
      DE: 'Eine Fahrt mit Sitzplatz im Zug deiner Wahl.',
      UA: 'Одна поїздка з місцем у поїзді, який ви виберете.',
      RU: 'Одна поездка с местом в поезде, который вы выберете.',
    },
  },
  {
    code: 4,
    name: 'Bilet rodzinny',
    discounts: [familyTicket, ...statutory],
    short: {
      PL: '30% taniej z dzieckiem',
      EN: '30% off with a child',
      DE: '30 % günstiger mit Kind',
      UA: 'З дитиною на 30% дешевше',
      RU: 'С ребёнком на 30% дешевле',
    },
    long: {
      PL: 'Dla 2 do 5 osób: wystarczy jeden dorosły i jedno dziecko do 16 lat. Kto nie ma innej zniżki, płaci 30% mniej.',
      EN: 'For 2 to 5 people: all it takes is one adult and one child under 16. Everyone without another discount pays 30% less.',
      DE: 'Für 2 bis 5 Personen: Es genügen eine erwachsene Person und ein Kind unter 16. Wer keine andere Ermäßigung hat, zahlt 30 % weniger.',
      UA: 'Для 2–5 осіб: досить одного дорослого й однієї дитини до 16 років. Хто не має іншої знижки, платить на 30% менше.',
      RU: 'Для 2–5 человек: достаточно одного взрослого и одного ребёнка до 16 лет. У кого нет другой скидки, платит на 30% меньше.',
    },
  },
  {
    code: 14,
    name: 'Bilet grupowy',
    discounts: [fullFare, ...statutory],
    short: {
      PL: 'Razem taniej',
      EN: 'Cheaper together',
      DE: 'Zusammen günstiger',
      UA: 'Разом дешевше',
      RU: 'Вместе дешевле',
    },
    long: {
      PL: 'Dla 2 do 6 osób, które jadą tym samym pociągiem. Kupcie bilety najpóźniej 14 dni przed wyjazdem.',
      EN: 'For 2 to 6 people on the same train. Buy your tickets at least 14 days ahead.',
      DE: 'Für 2 bis 6 Personen im selben Zug. Kauft die Tickets spätestens 14 Tage vor der Reise.',
      UA: 'Для 2–6 осіб, які їдуть одним поїздом. Купіть квитки щонайменше за 14 днів до поїздки.',
      RU: 'Для 2–6 человек, которые едут одним поездом. Купите билеты не позднее чем за 14 дней до поездки.',
    },
  },
  {
    code: 15,
    name: 'Bilet dla dużej rodziny',
    discounts: [fullFare, ...statutory],
    short: {
      PL: '30% taniej z Kartą Dużej Rodziny',
      EN: '30% off with the Large Family Card',
      DE: '30 % günstiger mit der Großfamilienkarte',
      UA: 'На 30% дешевше з карткою великої родини',
      RU: 'На 30% дешевле с картой большой семьи',
    },
    long: {
      PL: 'Dla 2 do 6 osób z Kartą Dużej Rodziny. Łączy się z ulgami ustawowymi.',
      EN: 'For 2 to 6 people with the Large Family Card. You can add it to statutory discounts.',
      DE: 'Für 2 bis 6 Personen mit der Großfamilienkarte. Gilt zusätzlich zu gesetzlichen Ermäßigungen.',
      UA: 'Для 2–6 осіб із карткою великої родини. Додається до пільг, передбачених законом.',
      RU: 'Для 2–6 человек с картой большой семьи. Складывается со льготами по закону.',
    },
  },
];

/** What single tickets are sold under. */
export const offers = {
  method: 'pobierzOferty',
  answerKey: 'oferty',
  entries: singleTickets.map(({ code, name, discounts, short, long }) => ({
    kod: code,
    name,
    typ: 0,
    dataRozpoczeciaPrzedsprzedazy: alwaysFrom,
    dataZakonczeniaPrzedsprzedazy: alwaysTo,
    dataRozpoczeciaObowiazywania: alwaysFrom,
    dataZakonczeniaObowiazywania: alwaysTo,
    klasa: 0,
    znizki: discounts,
    kategoriePociagow: ['VXA', 'VXB', 'VXC', 'VXD', 'EC', 'EN', 'NJ', 'ZKA'],
    opisy: descriptions({ opisKrotki: short, opisDlugi: long }),
  })),
} satisfies ReferenceTable;
