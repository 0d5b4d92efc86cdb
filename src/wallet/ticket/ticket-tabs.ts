import { t } from '#core/texts/translations';
import { isBefore, now } from '#core/time/warsaw-time';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import {
  type PurchaseNumbers,
  purchaseKey,
  type TicketGroup,
  viewTickets,
} from '#records/tickets/ticket-group';
import { familyOf } from '#records/tickets/ticket-variant';
import { trainKey } from '#tickets/coming-trains';
import { endDate, isOfUse, startDate } from '#tickets/ticket-rules';

/** What a purchase shows side by side. */
export type TicketTab = { readonly id: string; readonly title: string } & (
  | { readonly kind: 'ticket'; readonly ticket: Ticket }
  /** The season ticket that a reservation is for. */
  | { readonly kind: 'seasonTicket'; readonly numbers: PurchaseNumbers }
  /** The reservations for a season ticket. */
  | { readonly kind: 'reservations' }
);

/** A tab for each ticket, those that can be used first, and one for the purchase that belongs to them. */
export function ticketTabs(purchase: TicketGroup, showsParent: boolean): readonly TicketTab[] {
  const bought = viewTickets(purchase);
  const tickets = bought.toSorted((one, other) => Number(isGivenBack(one)) - Number(isGivenBack(other)));
  const own = tickets.map(
    (ticket, place): TicketTab => ({
      kind: 'ticket',
      id: ticket.ticketNo > 0 ? purchaseKey(ticket) : String(place),
      title: titleOf(ticket, bought),
      ticket,
    }),
  );
  const numbers = seasonTicketOf(purchase);
  if (numbers && showsParent) {
    own.push({ kind: 'seasonTicket', id: 'seasonTicket', title: t('ticket'), numbers });
  }
  if (tickets.some(({ variant }) => variant === 'season')) {
    own.push({ kind: 'reservations', id: 'reservations', title: t('seasonTicketReservations') });
  }
  return own;
}

/**
 * The tab to begin with: that of a train, which is named by its `trainKey`, or the first with which somebody can still travel. A train may
 * be up to an hour late: until the next one has left, whoever sits in it still has to show its code.
 */
export function tabToBegin(tabs: readonly TicketTab[], train?: string, at = now()): TicketTab | undefined {
  const tickets = tabs.filter((tab) => tab.kind === 'ticket');
  const named = tickets.find(({ ticket }) =>
    ticket.sections.some((section) => trainKey(ticket, section) === train),
  );
  const next = tickets.find(({ ticket }) => isOfUse(ticket, at));
  const hasLeft = next && !isBefore(at, startDate(next.ticket) ?? at);
  const endOf = ({ ticket }: (typeof tickets)[number]) => endDate(ticket)?.epochMilliseconds ?? 0;
  const [late] = tickets
    .filter(({ ticket }) => !isOfUse(ticket, at) && isOfUse(ticket, at.subtract({ hours: 1 })))
    .toSorted((one, other) => endOf(other) - endOf(one));
  return named ?? (hasLeft ? next : late) ?? next ?? tabs[0];
}

function seasonTicketOf(purchase: TicketGroup): PurchaseNumbers | undefined {
  const [ticket] = viewTickets(purchase);
  if (!ticket?.parentTicketSeries || ticket.parentTicketNo <= 0) return undefined;
  return { transactionNo: 0, ticketSeries: ticket.parentTicketSeries, ticketNo: ticket.parentTicketNo };
}

/** Where there are several, they are numbered as they were bought: a ticket keeps its number when another one is given back. */
function titleOf(ticket: Ticket, bought: readonly Ticket[]): string {
  const main = bought.filter((ticket) => familyOf(ticket) === 'main');
  const reservations = bought.filter((ticket) => familyOf(ticket) === 'reservation');
  const isMain = main.includes(ticket);
  const isOnlyOne = main.length < 2 && (isMain || reservations.length < 2);
  if (isOnlyOne || ticket.variant === 'season') return t(isMain ? 'ticket' : 'reservation');
  const number = (isMain ? main : reservations).indexOf(ticket) + 1;
  return t(isMain ? 'ticketSectionNumber' : 'reservationSectionNumber', { number });
}
