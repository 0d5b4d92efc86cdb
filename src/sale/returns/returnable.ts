import type { VxcDateTime } from '#core/time/warsaw-time';
import type { ReturnTerm } from '#records/offers/season-offer';
import type { Ticket } from '#records/tickets/ticket';
import { isBound, type TicketGroup } from '#records/tickets/ticket-group';
import { boundText } from '#tickets/texts/bound-text';
import { canReturn } from '#tickets/ticket-rules';
import { heldTickets } from './return-tickets';

/** All that decides whether tickets can be given back. */
export interface ReturnSituation {
  readonly purchase: TicketGroup;
  /** Those of it that the traveller wants to give back. */
  readonly tickets: readonly Ticket[];
  /** By which a season ticket can be returned. */
  readonly terms: readonly ReturnTerm[];
  readonly at: VxcDateTime;
  /** Tonight nothing is sold or changed for a while. Season tickets don't mind. */
  readonly isPausing: boolean;
}

/** The tickets that can be given back now. */
export function returnableTickets({ purchase, tickets, terms, at, isPausing }: ReturnSituation) {
  if (isBound(purchase)) return [];
  return heldTickets(tickets).filter(
    (ticket) => canReturn(ticket, terms, at) && (ticket.variant === 'season' || !isPausing),
  );
}

/** Why there are none: the key of a text that a button can tell. */
export function returnObstacle({ purchase, tickets, isPausing }: ReturnSituation) {
  const bound = boundText(purchase);
  if (bound) return bound;
  if (heldTickets(tickets).length === 0) return 'ticketReturned';
  return isPausing ? 'tradeBreak' : 'tooLateToReturn';
}
