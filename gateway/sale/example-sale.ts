import { Hono } from 'hono';
import { Temporal } from 'temporal-polyfill';
import type {
  SaleSeat,
  WygenerujBiletRequest,
  WygenerujBiletUniwersalnyRequest,
} from '../../src/records/sale-requests/registration-requests';
import type { ReturnTicketRequest } from '../../src/records/sale-requests/ticket-requests';
import { createAccounts } from '../accounts/account.ts';
import type { TakenPlaces } from '../availability/free-places.ts';
import { invoiceDocuments, ticketDocuments } from '../documents/document-calls.ts';
import { findTrain } from '../timetable/trains.ts';
import { transportDocumentCalls, walletCalls } from '../wallet/wallet-calls.ts';
import { createBooks, payAtOnce } from './books.ts';
import { invoiceCalls } from './invoice-calls.ts';
import { priceCalls, type SaleCalls } from './sale-calls.ts';
import { saleService } from './sale-service.ts';
import type { TicketPlace } from './ticket.ts';
import { ticketCalls } from './ticket-calls.ts';
import { timeText } from './time-text.ts';

const minute = 60_000;

/** For tests: a sale that nobody has bought from, with two travellers. Places are held for 15 minutes, as they usually are. */
export function exampleSale() {
  const taken: TakenPlaces = new Set();
  const books = createBooks(taken, 15 * minute);
  const [anna, other] = createAccounts();
  if (!anna || !other) throw new Error('Two accounts are needed');

  const service = (calls: SaleCalls<typeof anna>, traveller: typeof anna) => {
    const server = new Hono<{ Variables: { traveller: typeof anna } }>()
      .use((c, next) => {
        c.set('traveller', traveller);
        books.settle();
        return next();
      })
      .route('/', saleService(calls));
    return async (request: object) => {
      const body = JSON.stringify({ urzadzenieNr: 900, ...request });
      const response = await server.request('/', {
        method: 'POST',
        body,
        headers: { 'Accept-Language': 'EN' },
      });
      return response.json();
    };
  };
  const tickets = new Map([...ticketCalls(books, taken), ...ticketDocuments(books), ...walletCalls(books)]);
  const invoices = new Map([...invoiceCalls(books), ...invoiceDocuments(books)]);
  const ask = service(tickets, anna);
  const askForPrices = service(priceCalls(books), anna);

  const hold = (request: SaleRequest = toCracow()): Promise<HeldTicket> => ask(request);
  const begin = (...held: readonly Priced[]) => {
    const items = held.flatMap(({ transakcjeNr }) => {
      return transakcjeNr.map(({ transakcjaNr, cena }) => ({ transaction: transakcjaNr, amount: cena }));
    });
    const payment = books.beginPayment(anna.id, items);
    if (typeof payment === 'string') throw new Error(payment);
    return payment;
  };
  const takeMoney = (...held: readonly Priced[]): PaidWith => {
    const { number, transactions } = begin(...held);
    books.takeMoney(number);
    return { transakcjeNr: transactions, platnoscNr: number };
  };
  return {
    books,
    taken,
    owner: anna.id,
    ask,
    askAsOther: service(tickets, other),
    askForDocument: service(transportDocumentCalls(books), anna),
    /** What the traveller is told before they buy it. */
    askForPrice: ({ odcinki, podrozni, ...request }: WygenerujBiletRequest) => {
      const { biletTyp, ofertaKod, biletPodstawowySeria, biletPodstawowyNr } = request;
      const base = { biletPodstawowySeria, biletPodstawowyNr: String(biletPodstawowyNr) };
      const alone = { podrozZOpiekunem: 0, typOpiekuna: 0, wspolneMiejsce: 0 };
      return askForPrices({
        metoda: 'sprawdzCene',
        jezyk: 'EN',
        biletTyp,
        ofertaKod: biletTyp === 3 ? 0 : ofertaKod,
        odcinki: odcinki.map(({ stacjaOdKod, stacjaDoKod, pociagNr, ...section }) => ({
          ...section,
          stacjaOdKod: stacjaOdKod || null,
          stacjaDoKod: stacjaDoKod || null,
          pociagNr: pociagNr || undefined,
        })),
        podrozni: podrozni.map((one) => ({ ...one, ...alone, ...(biletTyp === 3 && base) })),
        powrot: false,
        opcjonalnie: false,
      });
    },
    askForInvoice: service(invoices, anna),
    askOtherForInvoice: service(invoices, other),
    hold,
    /** Begins to pay tickets with what was added to them. */
    begin,
    /** Has the bank pay, too. */
    takeMoney,
    buy: async (request: SaleRequest = toCracow()): Promise<HeldTicket> => {
      const held = await hold(request);
      payAtOnce(books, held.transakcjaNr, 'Anna Nowak');
      return held;
    },
    /** The first of the reasons in an answer, in English. */
    textOf: ({ bledy: [message] }: { bledy: readonly Message[] }): string | undefined => {
      return message?.opisy.find(({ jezyk }) => jezyk === 'EN' || !message.drukuj)?.komunikat;
    },
  };
}

export type SaleRequest = WygenerujBiletRequest | WygenerujBiletUniwersalnyRequest;

interface Message {
  drukuj: boolean;
  opisy: readonly { jezyk: string; komunikat: string }[];
}

type Priced = Pick<HeldTicket, 'transakcjeNr'>;

/** What the app tells of a payment. */
export interface PaidWith {
  readonly transakcjeNr: readonly number[];
  readonly platnoscNr: number;
}

export interface HeldTicket {
  transakcjaNr: number;
  transakcjeNr: readonly { transakcjaNr: number; cena: number }[];
  biletSeria: string;
  biletNr: number;
  cena: number;
  odcinki: readonly { miejsca: readonly TicketPlace[] }[];
}

/** What the app tells beside the numbers when the money is there. */
export const confirmation = {
  metoda: 'oplacBilet',
  podroznyNazwa: 'Anna Nowak',
  platnoscData: '2027-01-06 13:02:00',
  platnoscSposobKod: 16,
};

/** Gives a ticket back, or exchanges it for a new one. */
export function returnOf(
  { transakcjaNr }: Pick<HeldTicket, 'transakcjaNr'>,
  wymianaTransakcjaNr: number | null = null,
): ReturnTicketRequest {
  return { metoda: 'zwrocBilet', transakcjaNr, biletSeria: null, biletNr: null, wymianaTransakcjaNr };
}

/** For a person. The tickets follow in `elementy`. */
export const invoice = {
  metoda: 'wystawFakture',
  nabywcaNazwa: 'Anna Nowak',
  nabywcaUlica: 'Długa',
  nabywcaKodPocztowy: '00-238',
  nabywcaMiasto: 'Warszawa',
  nabywcaNrBudynku: '12',
  nabywcaNrLokalu: '',
  nabywcaKraj: 'Polska',
  nabywcaRodzajIdentyfikatora: 0,
  nabywcaIdentyfikator: '',
  adresatNazwa: '',
  adresatUlica: '',
  adresatKodPocztowy: '',
  adresatMiasto: '',
  adresatNrBudynku: '',
  adresatNrLokalu: '',
  adresatKraj: '',
};

const day = Temporal.PlainDate.from('2027-01-13');

/** A ride on a Wednesday, as the app has it when it registers a ticket. */
export function ride(number: number, from: number, to: number) {
  const train = findTrain(number, day);
  const [boarding, alighting] = [from, to].map((code) =>
    train?.calls.find(({ station }) => station === code),
  );
  if (!boarding || !alighting) throw new Error(`No such ride: ${number}`);
  return {
    wyjazdData: timeText(boarding.departure),
    stacjaOdKod: from,
    stacjaDoKod: to,
    pociagNr: number,
    kilometry: alighting.kilometre - boarding.kilometre,
  };
}

export const anyPlace: SaleSeat = {
  miejsceTypKod: 0,
  usytowanieKod: 0,
  wyborMiejscaRodzaj: 0,
  wagonNr: 0,
  miejsceNr: 0,
  plecKod: 0,
};

/** The app names stations by another code abroad. */
const inPoland = 5_100_000;

/** From Warsaw to Berlin by day, or from Katowice to Budapest at night, by the terms of a price that was told. */
export function abroad(by: 'day' | 'night', terms: string, birthDates: readonly (string | null)[] = [null]) {
  const [number, from, to] = by === 'day' ? ([6000, 242, 8011160] as const) : ([6300, 201, 5507901] as const);
  const { kilometry: _, ...section } = ride(number, from, to);
  const miejsceRodzaj = Number(terms.split('-')[2]);
  return {
    metoda: 'wygenerujBiletUniwersalny',
    biletTyp: 1,
    odcinki: [
      {
        ...section,
        stacjaOdKod: inPoland + from,
        stacjaDoKod: to,
        klasa: 2,
        miejsca: birthDates.map(() => ({ ...anyPlace, miejsceRodzaj })),
      },
    ],
    podrozni: birthDates.map((dataUrodzenia) => ({
      ...adult,
      imie: 'Anna',
      nazwisko: 'Nowak',
      dataUrodzenia,
      podrozZOpiekunem: false,
      typBiletuOpiekuna: 0,
    })),
    kodyOfert: [terms],
    liczbaRowerow: 0,
    liczbaBagazy: 0,
    liczbaPsow: 0,
    powrot: false,
    jezyk: 'EN',
  } satisfies WygenerujBiletUniwersalnyRequest;
}

const adult = { kodZakupowyZnizki: 1010, spolkaKolejowaKod: 0 };

/** A monthly ticket from Warsaw to Łódź, valid from a day on. */
export function monthly(validFrom: string): WygenerujBiletRequest {
  const route = { stacjaOdKod: 242, stacjaDoKod: 1014, pociagNr: 0, klasa: 2, miejsca: [], kilometry: 148 };
  return {
    ...toCracow([]),
    biletTyp: 2,
    ofertaKod: 42,
    odcinki: [{ wyjazdData: validFrom, ...route }],
    podrozni: [adult],
  };
}

/** A seat for whoever has such a monthly ticket, on a Wednesday. */
export function seatFor({
  biletSeria,
  biletNr,
}: Pick<HeldTicket, 'biletSeria' | 'biletNr'>): WygenerujBiletRequest {
  return {
    ...toCracow(),
    biletTyp: 3,
    odcinki: [{ ...ride(3107, 242, 1014), klasa: 2, miejsca: [anyPlace] }],
    biletPodstawowySeria: biletSeria,
    biletPodstawowyNr: biletNr,
  };
}

/** From Warsaw to Cracow by day: somebody for each of the places. */
export function toCracow(places: readonly SaleSeat[] = [anyPlace], klasa = 2): WygenerujBiletRequest {
  return {
    metoda: 'wygenerujBilet',
    biletTyp: 1,
    ofertaKod: 1,
    liczbaRowerow: 0,
    biletPodstawowySeria: '',
    biletPodstawowyNr: 0,
    jezyk: 'EN',
    odcinki: [{ ...ride(1002, 242, 40), klasa, miejsca: places }],
    podrozni: places.map(() => adult),
    rodzajOperacji: 0,
    wymianaTransakcjaNr: null,
  };
}
