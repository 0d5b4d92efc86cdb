import { t } from '#core/texts/translations';
import { ticketNumberOf } from '#records/tickets/invoice-document';
import { isGivenBack } from '#records/tickets/ticket';
import { mainTicketsOrReservations } from '#records/tickets/ticket-group';
import type { Purchase } from '../purchase';

/** Names the tickets that a purchase takes the place of, on each screen where its journey is looked for. */
export function exchangeTitle({ exchanged }: Purchase): string {
  const held = exchanged.filter((ticket) => !isGivenBack(ticket));
  const tickets = mainTicketsOrReservations({ tickets: held }).map(ticketNumberOf).join(', ');
  return t('youExchangingTicket', { tickets });
}
