import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import type { Books, Purchase } from '../sale/books.ts';
import { isReservation, isSeasonTicket, type Ticket, ticketSources } from '../sale/ticket.ts';
import { timeText } from '../sale/time-text.ts';
import { currentTime } from '../warsaw-time.ts';

const positive = v.pipe(v.number(), v.integer(), v.minValue(1));

/** The list of each kind of purchase. Nothing is in the lists 4 and 6. */
const lists = { journeys: 1, seasonTickets: 2, reservations: 3, fromTicketOffices: 5 };

const pageLength = 10;
const [earliestFirst, latestFirst] = [0, 1] as const;

export const listQuestion = v.intersect([
  v.object({
    biletTyp: v.picklist([1, 2, 3, 4, 5, 6]),
    /** What can still be used, or what is past. */
    historia: v.boolean(),
    wynikowNaStronie: v.literal(pageLength),
    listaTyp: v.literal(5),
    sortowanie: v.picklist([earliestFirst, latestFirst]),
    numerStrony: positive,
  }),
  /** Only what was bought with a certain season ticket. */
  v.union([
    v.object({ biletPodstawowySeria: v.null(), biletPodstawowyNr: v.null() }),
    v.object({ biletPodstawowySeria: v.pipe(v.string(), v.nonEmpty()), biletPodstawowyNr: positive }),
  ]),
]);

type ListQuestion = v.InferOutput<typeof listQuestion>;

/** Trains run late, and who is still on one needs the ticket: six hours after its end it is past. */
const grace = 6 * 3_600_000;

/** A page of what a traveller has bought. */
export function listPurchases(books: Books, question: ListQuestion, { id }: Account) {
  const { biletTyp, historia, biletPodstawowySeria: series, biletPodstawowyNr: number } = question;
  const pastBefore = timeText(currentTime() - grace);
  const found = books
    .purchasesOf(id)
    .filter(({ ticket }) => {
      const isPast = ticket.waznoscBiletuDo < pastBefore;
      const isWithBase = ticket.biletPodstawowySeria === series && ticket.biletPodstawowyNr === number;
      return listOf(ticket) === biletTyp && isPast === historia && (series === null || isWithBase);
    })
    .toSorted((one, other) => one.ticket.waznoscBiletuOd.localeCompare(other.ticket.waznoscBiletuOd));
  if (question.sortowanie === latestFirst) found.reverse();
  const start = pageLength * (question.numerStrony - 1);
  return {
    bledy: [],
    paginacja: {
      wszystkichStron: Math.ceil(found.length / pageLength),
      wszystkichWynikow: found.length,
    },
    identyfikatory: found.slice(start, start + pageLength).map(purchaseAnswer),
  };
}

function listOf(ticket: Ticket): number {
  if (ticket.biletZrodloKod === ticketSources.ticketOffice) return lists.fromTicketOffices;
  if (isSeasonTicket(ticket)) return lists.seasonTickets;
  return isReservation(ticket) ? lists.reservations : lists.journeys;
}

function purchaseAnswer({ ticket, isReturned }: Purchase) {
  return {
    transakcjaNr: ticket.transakcjaNr,
    biletSeria: ticket.biletSeria,
    biletNr: ticket.biletNr,
    waznoscBiletuOd: ticket.waznoscBiletuOd,
    waznoscBiletuDo: ticket.waznoscBiletuDo,
    typBiletu: listOf(ticket),
    zwrocony: isReturned ? 1 : 0,
  };
}
