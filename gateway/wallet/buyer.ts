/*
 * Turns short wishes into the long questions of the sale code and hands back tickets that are
 * already paid. Journeys are first registered, which yields a transaction number, while a season
 * ticket is made and put into the books directly. After that both come together in one payment
 * step, which looks the ticket up by that number. Legs are looked up in the timetable before
 * anything is registered. A refused registration, or a train that doesn't run, throws instead of
 * returning an answer.
 */
import type { Temporal } from 'temporal-polyfill';
import type { Account } from '../accounts/account.ts';
import type { TakenPlaces } from '../availability/free-places.ts';
import type { Language } from '../language.ts';
import { type Books, payAtOnce } from '../sale/books.ts';
import { offerNames } from '../sale/offer-names.ts';
import { addLuggage } from '../sale/registration/add-luggage.ts';
import { registerAbroad, registerAtHome } from '../sale/registration/register-ticket.ts';
import { returnTicket } from '../sale/returns/return-ticket.ts';
import { type SeasonTicketWish, seasonTicket } from '../sale/season-ticket.ts';
import type { Ticket } from '../sale/ticket.ts';
import { findRideOn, warsawTimeOf } from '../timetable/trains.ts';

export type Buyer = ReturnType<typeof createBuyer>;

/** What is ridden of one train. The stations go by the codes of the timetable. */
export type Leg = readonly [day: Temporal.PlainDate, train: number, from: number, to: number];

/** What somebody wants beside a seat in second class for themselves. */
interface Wish {
  readonly travelClass?: 1 | 2;
  /**
   * Goes into the place wish of each traveller on each leg, and is 0 when left out.
   */
  readonly placeType?: number;
  /** The code of each traveller's discount. */
  readonly discounts?: readonly number[];
  readonly bicycles?: number;
  readonly dogs?: number;
  readonly guideDogs?: number;
  /** What is given for the CO₂, in grosze. */
  readonly gift?: number;
  /** Has the ticket already, and only wants the places. */
  readonly seasonTicket?: Ticket;
}

interface SeasonWish {
  readonly offer: number;
  /**
   * Passed on as midnight at the start of this day.
   */
  readonly firstDay: Temporal.PlainDate;
  /** Left out where the ticket holds everywhere. */
  readonly route?: Leg;
  readonly discount?: number;
}

const fullFare = 1010;

const anyPlace = {
  miejsceTypKod: 0,
  usytowanieKod: 0,
  wyborMiejscaRodzaj: 0,
  wagonNr: 0,
  miejsceNr: 0,
  plecKod: 0,
} as const;

/** Buys tickets for a traveller as the app does, and pays them at once. */
export function createBuyer(books: Books, taken: TakenPlaces, traveller: Account, language: Language) {
  const { id, firstName, lastName, invoiceAddress } = traveller;

  // Throws if the books find no such ticket for this traveller, so it has to be there under their
  // id before this runs.
  function pay(number: number): Ticket {
    payAtOnce(books, number, `${firstName} ${lastName}`);
    const sold = books.ownTicket(id, number);
    if (!sold) throw new Error(`Nobody has the ticket ${number}`);
    return sold.ticket;
  }

  return {
    // The discounts set the number of travellers: [1010, 1010] gives two entries in podrozni and
    // two places on each leg. Left out, they stand for one traveller at the full fare.
    buy: (legs: readonly Leg[], wish: Wish = {}): Ticket => {
      const { discounts = [fullFare], travelClass = 2, seasonTicket: base } = wish;
      const miejsca = discounts.map(() => ({ ...anyPlace, miejsceTypKod: wish.placeType ?? 0 }));
      // With a season ticket as its base the purchase has type 3 and names the series and number
      // of that ticket; without one it has type 1.
      const question = {
        biletTyp: base ? 3 : 1,
        ofertaKod: 1,
        liczbaRowerow: wish.bicycles ?? 0,
        biletPodstawowySeria: base?.biletSeria ?? '',
        biletPodstawowyNr: base?.biletNr ?? 0,
        jezyk: 'PL',
        odcinki: legs.map((leg) => ({ ...sectionOf(leg), klasa: travelClass, miejsca })),
        podrozni: discounts.map(withDiscount),
        rodzajOperacji: 0,
        wymianaTransakcjaNr: null,
      } as const;
      // A refusal throws here, before luggage, gift or payment. Those three need the number, and
      // payment comes last so that it finds the luggage and the gift on the purchase.
      const transakcjaNr = numberOf(registerAtHome(books, taken, question, language, traveller));
      const { dogs: liczbaPsow = 0, guideDogs: liczbaPsowPrzewodnikow = 0 } = wish;
      const luggage = { transakcjaNr, liczbaPsow, liczbaPsowPrzewodnikow, liczbaBagazy: 0 };
      addLuggage(books, luggage, language, traveller);
      const ticket = books.transactions.get(transakcjaNr);
      if (ticket && wish.gift) {
        books.addTo(ticket, { isFee: true, name: offerNames.co2[language], price: wish.gift });
      }
      return pay(transakcjaNr);
    },

    /** By the terms of a price. Only children tell when they were born. */
    buyAbroad: (terms: string, legs: readonly Leg[], birthDates: readonly (string | null)[] = [null]) => {
      // One place for each birth date. The default [null] is one adult, and a date in place of
      // null also marks the traveller as accompanied.
      const miejsca = birthDates.map(() => ({ ...anyPlace, miejsceRodzaj: 1 as const }));
      const question = {
        biletTyp: 1 as const,
        odcinki: legs.map((leg) => ({ ...sectionOf(leg), klasa: 2 as const, miejsca })),
        podrozni: birthDates.map((dataUrodzenia) => ({
          ...withDiscount(fullFare),
          imie: firstName,
          nazwisko: lastName,
          dataUrodzenia,
          podrozZOpiekunem: dataUrodzenia !== null,
          typBiletuOpiekuna: 0 as const,
        })),
        kodyOfert: [terms],
        liczbaRowerow: 0,
        liczbaBagazy: 0,
        liczbaPsow: 0,
        powrot: false as const,
        jezyk: 'PL',
      };
      return pay(numberOf(registerAbroad(books, taken, question, language, traveller)));
    },

    /** For second class, with the fields in which it differs from one that the app sells. */
    buySeasonTicket: (
      { offer, firstDay, route, discount = fullFare }: SeasonWish,
      differences: Partial<Ticket> = {},
    ): Ticket => {
      const wish: SeasonTicketWish = {
        offer,
        validFrom: firstDay.toPlainDateTime(),
        route: route && routeOf(route),
        travelClass: 2,
        traveller: withDiscount(discount),
      };
      // The differences are spread last and so win over the computed fields. This happens before
      // the ticket is held, so the books get the changed one.
      const ticket = { ...seasonTicket(books, wish, language), ...differences };
      // Nothing was registered for a season ticket, so it is put under the traveller's id here;
      // pay would throw without it. It takes no places.
      books.hold(id, { ticket, places: [] });
      return pay(ticket.transakcjaNr);
    },

    giveBack: ({ transakcjaNr }: Ticket): void => {
      const question = { transakcjaNr, biletSeria: null, biletNr: null, wymianaTransakcjaNr: null };
      returnTicket(books, question, language, traveller);
    },

    /** For the company of the traveller's account. */
    askForInvoice: (ticket: Ticket): void => {
      // An account without an invoice address gets no invoice, and no number is used up.
      if (!invoiceAddress) return;
      const { name, street, houseNumber, apartmentNumber, zipCode: postCode, city, nip } = invoiceAddress;
      const address = { street, houseNumber, apartmentNumber, postCode, city, country: 'Polska' };
      // Like the ticket's number, it is the same when the gateway begins anew.
      const number = String(books.nextNumber());
      books.invoice(id, { name, ...address, taxNumber: nip }, [ticket], number);
    },
  };
}

/** Of what was registered. */
function numberOf(answer: object): number {
  // A refusal is recognised by its lack of a transaction number, and its whole text goes into the
  // error.
  if (!('transakcjaNr' in answer)) throw new Error(`Not sold: ${JSON.stringify(answer)}`);
  return Number(answer.transakcjaNr);
}

/**
 * Also handed straight to map, which passes an index as well; a second parameter here would
 * receive it.
 */
function withDiscount(kodZakupowyZnizki: number) {
  return { kodZakupowyZnizki, spolkaKolejowaKod: 0 };
}

/**
 * Day and train serve just to find the stations and the distance. Still, the train has to run on
 * that day, or sectionOf throws.
 */
function routeOf(leg: Leg) {
  const { stacjaOdKod, stacjaDoKod, kilometry } = sectionOf(leg);
  return { stacjaOdKod, stacjaDoKod, kilometry };
}

function sectionOf([day, number, ...stations]: Leg) {
  // The rest of the tuple is the pair of stations, from before to. The distance comes from their
  // kilometres along the train's way: 30 and 178 would give 148.
  const ride = findRideOn(day, number, stations);
  if (!ride) throw new Error(`The train ${number} doesn’t run on ${day}`);
  const { from, to } = ride;
  return {
    wyjazdData: warsawTimeOf(from.departure).toPlainDateTime(),
    stacjaOdKod: from.station,
    stacjaDoKod: to.station,
    pociagNr: number,
    kilometry: to.kilometre - from.kilometre,
  };
}
