import { translatePlural } from '#core/texts/translations';
import type { Ticket } from '#records/tickets/ticket';
import { type TicketGroup, withCounted } from '#records/tickets/ticket-group';
import { familyOf } from '#records/tickets/ticket-variant';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { luggageOf } from '#tickets/luggage-of';
import { offerNameOf } from '#tickets/texts/offer-name';
import { useWaysText } from '#tickets/texts/use-route-text';
import { waysOf } from '#tickets/ticket-ways';
import { luggageTickets } from '#travel/texts/luggage-texts';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
}

/** What a ticket is for, with what is only counted on it: "Zakopane – Kraków Główny, 1 dog". */
export function TicketTitle({ ticket, purchase }: Props) {
  const waysText = useWaysText();
  const offers = useRows(seasonOffers);
  const luggage = luggageOf({ tickets: withCounted(ticket, purchase.tickets) });
  const own = ticket.variant === 'season' ? offerNameOf(ticket, offers) : waysText(waysOf(ticket));
  return [
    familyOf(ticket) === 'additional' ? '' : own,
    ...luggage.map(({ kind, tickets }) =>
      translatePlural(luggageTickets[kind].count, tickets.length).replaceAll(' ', '\u00a0'),
    ),
  ]
    .filter(Boolean)
    .join(', ');
}
