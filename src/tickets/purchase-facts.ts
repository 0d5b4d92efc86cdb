import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { Money } from '#records/money';
import { isGivenBack, isReturned, type Ticket } from '#records/tickets/ticket';
import {
  mainTicketsOrReservations,
  type TicketGroup,
  viewTickets,
  withCounted,
} from '#records/tickets/ticket-group';
import { isIncluded, type TicketVariant } from '#records/tickets/ticket-variant';
import { textAbout } from '#tickets/texts/text-about';
import { paidAmount } from './texts/price-texts';
import { type TicketWay, waysOfAll } from './ticket-ways';

type Purchase = Pick<TicketGroup, 'tickets'>;

/** The key of the text that tells why a purchase is no longer of use: none as long as one of its tickets is valid. */
export function returnState(purchase: Purchase) {
  return returnStateOf(viewTickets(purchase));
}

/** The same for some of its tickets. */
export function returnStateOf(tickets: readonly Ticket[]) {
  if (tickets.every(isReturned)) return textAbout(tickets, 'ticketReturned');
  return tickets.every(isGivenBack) ? 'ticketReturnStarted' : undefined;
}

/** What is left of a purchase; all of it where nothing is. */
function ticketsLeft(purchase: Purchase): readonly Ticket[] {
  const { tickets } = purchase;
  return returnState(purchase) ? tickets : tickets.filter((ticket) => !isGivenBack(ticket));
}

/** What is left of its journey, without what travels along. Once nothing is, this gives all of it, and `heldJourney` nothing. */
export function journeyLeft(purchase: Purchase): readonly Ticket[] {
  return mainTicketsOrReservations({ tickets: ticketsLeft(purchase) });
}

/** The trips to list: from the first station to the last. A ticket for both ways ends where it began, so it has each train. */
export function tripsOf(purchase: Purchase): readonly TicketWay[] {
  const ways = waysOfAll(journeyLeft(purchase));
  return ways.length > 1 ? ways.flat().map((section) => [section]) : ways;
}

/** Whether it is of no use any more: returned, or at its end. */
export function isPast(purchase: Purchase, at: VxcDateTime): boolean {
  const arrival = tripsOf(purchase).at(-1)?.at(-1)?.dateEnd;
  return returnState(purchase) !== undefined || (arrival !== undefined && isBefore(arrival, at));
}

/**
 * What the invoices of a purchase come to, or would. What was given back before isn't on them. Where that is all of it, this is
 * what was paid.
 */
export function invoicedAmount({ tickets }: Purchase): Money {
  const sold = tickets.filter((ticket) => !isIncluded(ticket));
  const invoiced = sold.filter((ticket) => ticket.invoices.length > 0 || !isGivenBack(ticket));
  return paidAmount(
    (invoiced.length > 0 ? invoiced : sold).flatMap((ticket) => withCounted(ticket, tickets)),
  );
}

type Companion = 'person' | 'dog' | 'baggage' | 'bike';

/** How many travel, and what comes along. Guide dogs are counted with other dogs, but not told by themselves. */
export function companionsOf(purchase: Purchase): readonly (readonly [Companion, number])[] {
  const tickets = ticketsLeft(purchase);
  const countOf = (variant: TicketVariant) => tickets.filter((ticket) => ticket.variant === variant).length;
  const dogs = countOf('dog');
  const counts = [
    ['person', mainTicketsOrReservations({ tickets })[0]?.travelers.length ?? 0],
    ['dog', dogs && dogs + countOf('guideDog')],
    ['baggage', countOf('baggage')],
    ['bike', countOf('bike')],
  ] as const;
  return counts.filter(([, count]) => count > 0);
}
