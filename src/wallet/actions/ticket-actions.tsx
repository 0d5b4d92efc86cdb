import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';

interface Props {
  ticket: Ticket;
  group: TicketGroup;
}

/** What can be done with a ticket now. */
export function TicketActions(_: Props) {
  return null;
}
