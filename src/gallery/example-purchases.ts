/*
 * Builds example purchases, from seat tickets to season tickets and a card. Each entry of the
 * tickets table holds only what sets it apart; the map at the end adds numbers, a sale date and a
 * price, then parses the result with the real schema. Dates are counted from today when the module
 * loads, so the upcoming trips stay upcoming.
 */
import * as v from 'valibot';
import { queryClient } from '#core/queries';
import { formatApiDate, now, startOfDay, type VxcDateTime } from '#core/time/warsaw-time';
import { purchasedTickets, type TicketGroup } from '#records/tickets/ticket-group';
import { seasonOffers } from '#store/tables/season-offer-tables';

// Offer 42 is the one that the monthly ticket names, so its train categories can be found under
// this key. Offers 58 and 9999 below have no entry.
queryClient.setQueryData([seasonOffers.name], [{ code: 42, trainsCategories: ['VXC', 'VXB', 'VXA'] }]);

/** Those that the example sales know. */
const stations = { warsaw: 1, krakow: 2, kamieniec: 3, berlin: 4 };
type Station = keyof typeof stations;

/**
 * Days are added before the clock time is set, so the hour holds even across a clock change. at(1,
 * '08:10') is tomorrow at 08:10, and negative days lie in the past.
 */
const at = (days: number, clock: string) => startOfDay(now()).add({ days }).withPlainTime(clock);

function train(category: string, from: Station, to: Station, leaves?: VxcDateTime, arrives?: VxcDateTime) {
  // Without times, as in the monthly ticket, both dates are undefined.
  return {
    wyjazdData: leaves && formatApiDate(leaves),
    przyjazdData: arrives && formatApiDate(arrives),
    stacjaOdKod: stations[from],
    stacjaDoKod: stations[to],
    pociagKategoriaNazwa: category,
    pociagNr: 1002,
    pociagNazwa: 'Modrzejewska',
    klasa: 2,
  };
}

/** Seats at a table, in one carriage of a train that leads on to Kamieniec. */
const atTable = (...numbers: readonly number[]) => ({
  pociagStacjaKoncowaKod: stations.kamieniec,
  miejsca: numbers.map((miejsceNr) => ({
    wagonNr: 12,
    miejsceNr,
    usytuowanieKod: 1 + (miejsceNr % 2),
    usytuowanieNazwa: miejsceNr % 2 ? 'am Gang' : 'am Fenster',
    miejsceTypKod: 50,
    miejsceTypNazwa: 'Am Tisch',
  })),
});

/** How many travel, as the sale service tells them. */
const people = (count: number) => ({ podrozni: Array(count).fill({ kodZakupowyZnizki: 1010 }) });

const toKrakow = train('VXA', 'warsaw', 'krakow', at(1, '08:10'), at(1, '10:38'));
const season = { biletRodzaj: 1001, biletSeria: 'WE', kod2D: 'code' };
/**
 * Valid from 19 days ago to 11 days ahead, which is 31 calendar days with today among them.
 */
const monthly = {
  ...season,
  ofertaKod: 42,
  ofertaNazwa: 'Monatskarte',
  odcinki: [train('', 'warsaw', 'kamieniec')],
  waznoscBiletuOd: formatApiDate(at(-19, '00:00')),
  waznoscBiletuDo: formatApiDate(at(11, '23:59')),
};

/**
 * The keys are the descriptions, and their order sets the numbers and sale dates. The exchange
 * gallery takes the second entry, so keep that one in place.
 */
const tickets: Record<string, object> = {
  'Silvester in den Bergen': {
    odcinki: [
      { ...train('VXB', 'warsaw', 'krakow', at(0, '13:57'), at(0, '16:40')), ...atTable(45) },
      train('VXC', 'krakow', 'kamieniec', at(0, '17:02'), at(1, '00:12')),
    ],
    liczbaPsow: 1,
    ...people(1),
  },
  '': {
    odcinki: [{ ...toKrakow, ...atTable(41, 42, 43, 44) }],
    ...people(4),
    liczbaBagazy: 2,
    liczbaRowerow: 1,
  },
  'Besprechung in Berlin': {
    biletRodzaj: 24,
    ofertaKod: 1,
    odcinki: [
      train('VXB', 'warsaw', 'berlin', at(15, '09:55'), at(15, '15:21')),
      train('VXB', 'berlin', 'warsaw', at(18, '08:17'), at(18, '13:45')),
    ],
    ...people(2),
  },
  'Rückgabe begonnen': { odcinki: [toKrakow], zwrotRozpoczety: 1, ...people(1) },
  'Im Webshop gekauft': { biletSeria: 'AB', odcinki: [toKrakow], ...people(1) },
  Storniert: { odcinki: [toKrakow], zwrotData: formatApiDate(now()), ...people(1) },
  'Lange her': {
    odcinki: [train('VXD', 'krakow', 'warsaw', at(-300, '21:25'), at(-299, '05:48'))],
    ...people(1),
  },
  'Mein Pendelticket': monthly,
  'Ganzes Netz': {
    ...season,
    ofertaKod: 58,
    ofertaNazwa: 'Wochenendticket',
    waznoscBiletuOd: formatApiDate(at(8, '19:00')),
    waznoscBiletuDo: formatApiDate(at(11, '06:00')),
  },
  'Von der Kasse': {
    ...monthly,
    biletSeria: 'KA',
    kod2D: '',
    waznoscBiletuDo: formatApiDate(at(240, '23:59')),
  },
  Karte: { ...monthly, ofertaKod: 9999, ofertaNazwa: 'Karta Kolvena', odcinki: [] },
};

/** Purchases of all kinds. */
export const purchases = Object.entries(tickets).map(([description, ticket], place): TicketGroup => {
  // Place 0 gets ticket number 5,000,001 and place 1 gets 5,000,002, so no two purchases share a
  // number.
  const numbers = { transakcjaNr: place + 1, biletSeria: 'WN', biletNr: 5_000_001 + place };
  // Each purchase was sold a day before the one above it, the first of them today at noon.
  const sold = { sprzedazData: formatApiDate(at(-place, '12:00')), cena: 12_793 };
  // The ticket comes last so that its own fields win: a season ticket's series WE replaces WN, and
  // its kind 1001 replaces 1.
  const answer = { biletRodzaj: 1, ofertaKod: 1, ...numbers, ...sold, ...ticket };
  return { userId: 0, description, tickets: v.parse(purchasedTickets, [answer]) };
});
