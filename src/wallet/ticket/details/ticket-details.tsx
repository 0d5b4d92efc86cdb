import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';

interface Props {
  ticket: Ticket;
  group: TicketGroup;
}

/** Who travels and what was paid. */
export function TicketDetails(_: Props) {
  return null;
}
