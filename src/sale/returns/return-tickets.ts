import { isRefusal } from '#core/gateway/api-error';
import { isBefore, now, type VxcDateTime } from '#core/time/warsaw-time';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import { purchaseKey, purchaseNumbers, type TicketGroup, viewTickets } from '#records/tickets/ticket-group';
import { isIncluded } from '#records/tickets/ticket-variant';
import { findReservations } from '#store/ticket-lists';
import { endDate } from '#tickets/ticket-rules';
import { changePurchase } from '#tickets/update/outdated';
import { type Refund, returnSeasonTicket, returnTicket } from './return-ticket';

/** What was answered when a ticket was to be given back: the refund, or why there is none. */
export type ReturnAnswer = { readonly refund: Refund } | { readonly failure: unknown };

export interface TriedReturn {
  readonly ticket: Ticket;
  readonly answer: ReturnAnswer;
}

/** What has become of a ticket that was to be given back. */
export type ReturnEnd =
  | { readonly kind: 'returned' /** In grosze. */; readonly amount: number }
  /** By somebody else, or on another phone. */
  | { readonly kind: 'returnedBefore'; readonly at: VxcDateTime }
  /** The money is still being looked at: 0 where nobody has said how much it is. */
  | { readonly kind: 'begun'; readonly amount: number }
  | { readonly kind: 'valid'; readonly reason: unknown }
  /** Nobody knows yet, as there was no answer. */
  | { readonly kind: 'unknown' };

/** The tickets that can still be given back one by one. What is only counted on a ticket goes with it. */
export function heldTickets(tickets: readonly Ticket[]): readonly Ticket[] {
  return tickets.filter((ticket) => !isGivenBack(ticket) && !isIncluded(ticket));
}

/**
 * Gives tickets of a purchase back, one after the other: one that fails doesn't keep the others. Then the purchase is read anew,
 * and `endOfReturn` tells what has become of each.
 */
export async function returnTickets(
  purchase: TicketGroup,
  tickets: readonly Ticket[],
): Promise<readonly TriedReturn[]> {
  const held = heldTickets(tickets);
  const others = await reservationsFor(purchase, held);
  const send = async () => {
    const answers = new Map<string, ReturnAnswer>();
    for (const ticket of held) {
      const call = callOf(ticket);
      if (!answers.has(call)) answers.set(call, await answerTo(ticket));
    }
    return held.flatMap((ticket) => {
      const answer = answers.get(callOf(ticket));
      return answer ? { ticket, answer } : [];
    });
  };
  return changePurchase(purchaseNumbers(purchase), 'return', send, others);
}

/** Tickets of one transaction go back by one call. */
function callOf(ticket: Ticket): string {
  return ticket.transactionNo ? `${ticket.transactionNo}` : purchaseKey(ticket);
}

async function answerTo(ticket: Ticket): Promise<ReturnAnswer> {
  try {
    const refund = await (ticket.variant === 'season' ? returnSeasonTicket(ticket) : returnTicket(ticket));
    return { refund };
  } catch (failure) {
    return { failure };
  }
}

/** The reservations that go back with season tickets. */
async function reservationsFor({ userId }: TicketGroup, tickets: readonly Ticket[]) {
  const seasonTickets = tickets.filter(({ variant }) => variant === 'season');
  const reservations = await Promise.all(seasonTickets.map((ticket) => findReservations(userId, ticket)));
  return reservations
    .flat()
    .filter((purchase) => goAlong(purchase))
    .map(purchaseNumbers);
}

/** Whether reservations go back with their season ticket: those that are still held, for a journey that isn't over. */
export function goAlong(reservations: TicketGroup, at = now()): boolean {
  return viewTickets(reservations).some((ticket) => {
    const end = endDate(ticket);
    return end !== undefined && !isBefore(end, at) && !isGivenBack(ticket);
  });
}

/**
 * What has become of a ticket, as its purchase tells it that was read anew. As long as that couldn't be read, only an answer to
 * the return tells.
 */
export function endOfReturn(
  { ticket, answer }: TriedReturn,
  purchase: TicketGroup | null | undefined,
): ReturnEnd {
  const isRead = purchase && !purchase.outdated;
  const found = isRead && purchase.tickets.find((other) => purchaseKey(other) === purchaseKey(ticket));
  if (!found) return 'refund' in answer ? endByAnswer(answer.refund) : { kind: 'unknown' };
  const { returnedDate, refundStarted, refund } = found;
  if (returnedDate) {
    const wasRefused = 'failure' in answer && isRefusal(answer.failure);
    return wasRefused
      ? { kind: 'returnedBefore', at: returnedDate }
      : { kind: 'returned', amount: refund.gross };
  }
  if (refundStarted) {
    return { kind: 'begun', amount: refund.gross || ('refund' in answer ? answer.refund.amount : 0) };
  }
  return { kind: 'valid', reason: 'failure' in answer ? answer.failure : undefined };
}

export interface EndedTicket {
  readonly ticket: Ticket;
  readonly end: ReturnEnd;
}

/** The same for several tickets, each with its end. */
export function endsOfReturn(
  tried: readonly TriedReturn[],
  purchase: TicketGroup | null | undefined,
): readonly EndedTicket[] {
  return tried.map((one) => ({ ticket: one.ticket, end: endOfReturn(one, purchase) }));
}

function endByAnswer({ amount, hasOnlyBegun }: Refund): ReturnEnd {
  return { kind: hasOnlyBegun ? 'begun' : 'returned', amount };
}
