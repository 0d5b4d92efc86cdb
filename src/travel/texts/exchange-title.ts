import { t } from '#core/texts/translations';
import { ticketNumberOf } from '#records/tickets/invoice-document';
import { isGivenBack } from '#records/tickets/ticket';
import { mainTicketsOrReservations } from '#records/tickets/ticket-group';
import type { Basket } from '#travel/basket';

/** Names the tickets that a basket takes the place of, on each screen where its journey is looked for. */
export function exchangeTitle({ exchanged }: Basket): string {
  const held = exchanged.filter((ticket) => !isGivenBack(ticket));
  const tickets = mainTicketsOrReservations({ tickets: held }).map(ticketNumberOf).join(', ');
  return t('youExchangingTicket', { tickets });
}
