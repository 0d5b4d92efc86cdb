import { translatePlural } from '#core/texts/translations';
import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { familyOf } from '#records/tickets/ticket-variant';
import { luggageOf } from '#tickets/luggage-of';
import { waysOf } from '#tickets/ticket-ways';
import { luggageTickets } from '#travel/texts/luggage-texts';
import { withCounted } from './expected-refund';
import { useRouteText } from './use-route-text';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
}

/** What a ticket is for, with what is only counted on it: "Zakopane – Kraków Główny, 1 dog". */
export function TicketTitle({ ticket, purchase }: Props) {
  const routeText = useRouteText();
  const luggage = luggageOf({ tickets: withCounted(ticket, purchase.tickets) });
  const own = ticket.variant === 'season' ? ticket.offerName : routeText(waysOf(ticket)[0]);
  return [
    familyOf(ticket) === 'additional' ? '' : own,
    ...luggage.map(({ kind, tickets }) =>
      translatePlural(luggageTickets[kind].count, tickets.length).replaceAll(' ', '\u00a0'),
    ),
  ]
    .filter(Boolean)
    .join(', ');
}
