import type { TicketGroup } from '#records/tickets/ticket-group';

/** Dogs, bicycles and luggage: a card for each kind leads to their codes. */
export function AdditionalTickets(_: { group: TicketGroup }) {
  return null;
}
