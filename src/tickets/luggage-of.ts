import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { luggageTickets } from '#travel/texts/luggage-texts';
import type { AdditionalTicket } from '#travel/travel';

export interface Luggage {
  readonly kind: AdditionalTicket;
  readonly tickets: readonly Ticket[];
}

/** What travels along on a purchase, by its kinds. */
export function luggageOf({ tickets }: Pick<TicketGroup, 'tickets'>): readonly Luggage[] {
  const kinds = Object.keys(luggageTickets) as AdditionalTicket[];
  return kinds
    .map((kind) => ({ kind, tickets: tickets.filter(({ variant }) => variant === kind) }))
    .filter(({ tickets }) => tickets.length > 0);
}

/** What a journey takes along that is made again. Nobody wants that again which they have given back. */
export function luggageAgain({ tickets }: Pick<TicketGroup, 'tickets'>): readonly AdditionalTicket[] {
  const held = tickets.filter((ticket) => !isGivenBack(ticket));
  return luggageOf({ tickets: held }).flatMap((luggage) => luggage.tickets.map(() => luggage.kind));
}
