import { operatorCard } from '../reference/season-tickets/season-tickets.ts';
import { type Books, nobody, payAtOnce } from '../sale/books.ts';
import { seasonTicket } from '../sale/season-ticket.ts';
import { ticketSources } from '../sale/ticket.ts';
import { doneAt, warsawNow } from '../warsaw-time.ts';

interface OfficeTicket {
  /** As they are printed on it. On a card both together are its code. */
  readonly series: string;
  readonly number: number;
  readonly offer: number;
  /** What it is good for trying out. */
  readonly about: string;
  /** How many have the same number. */
  readonly copies?: number;
  /** The ticket office still knows it, but nobody can travel with it. */
  readonly isCancelled?: boolean;
}

const offers = { monthly: 43, quarterly: 59 };

/** What the ticket office has sold on the day on which the gateway starts. The server prints it. */
export const officeTickets: readonly OfficeTicket[] = [
  { series: 'AB', number: 12345678, offer: offers.monthly, about: 'a season ticket' },
  { series: 'UT', number: 20304050, offer: offers.quarterly, about: 'a UUT ticket' },
  { series: 'KK', number: 42910835, offer: operatorCard.code, about: 'a Karta Kolvena, by its code' },
  { series: 'AB', number: 22222222, offer: offers.monthly, about: 'two tickets with one number', copies: 2 },
  {
    series: 'AB',
    number: 40404040,
    offer: offers.monthly,
    about: 'a ticket that has been cancelled, so that it can be found but not kept',
    isCancelled: true,
  },
];

const fromWarsawToLodz = { stacjaOdKod: 242, stacjaDoKod: 1014, kilometry: 148 };
const fullFare = { kodZakupowyZnizki: 1010, spolkaKolejowaKod: 0 };

/** These tickets lie in nobody's account until somebody adds them. */
export function sellAtTicketOffice(books: Books): void {
  const today = warsawNow().toPlainDate().toPlainDateTime();
  doneAt(today, () => {
    for (const { series, number, offer, copies = 1, isCancelled } of officeTickets) {
      for (let copy = 0; copy < copies; copy += 1) {
        const route = offer === operatorCard.code ? undefined : fromWarsawToLodz;
        const wish = { offer, validFrom: today, route, travelClass: 2, traveller: fullFare } as const;
        const ticket = {
          ...seasonTicket(books, wish, 'pl'),
          biletSeria: series,
          biletNr: number,
          biletZrodloKod: ticketSources.ticketOffice,
        };
        // The money was paid there, and isn't in these books.
        books.hold(nobody, { ticket: { ...ticket, cena: 0 }, places: [] });
        if (isCancelled) books.cancel(nobody, ticket.transakcjaNr);
        else payAtOnce(books, ticket.transakcjaNr, 'Anna Nowak');
        books.changeTicket(ticket.transakcjaNr, { cena: ticket.cena });
      }
    }
  });
}
