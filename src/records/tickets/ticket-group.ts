import * as v from 'valibot';
import { registeredTicket } from './read-ticket';
import type { Ticket } from './ticket';
import { familyOf, isIncluded, type TicketFamily } from './ticket-variant';

/** The tickets of one purchase. */
export interface TicketGroup {
  /** Only of a stored one. */
  readonly id?: number | undefined;
  /** The account that it belongs to. */
  readonly userId: number;
  readonly tickets: readonly Ticket[];
  /** What the traveller calls it. */
  readonly description?: string | undefined;
  /** What was changed at the sale service since it was stored, or may have been. */
  readonly outdated?: TicketChange | undefined;
  /** Why the sale service didn't take it back for tickets that were bought in its place. */
  readonly exchangeRefusal?: string | undefined;
  /** The transaction of those. */
  readonly replacement?: number | undefined;
}

export const ticketChanges = ['name', 'return', 'exchange'] as const;
export type TicketChange = (typeof ticketChanges)[number];

/** Whether its tickets are being returned or exchanged, as far as the app knows: until that has ended, neither is begun again. */
export function isBound({ outdated }: Pick<TicketGroup, 'outdated'>): boolean {
  return outdated === 'return' || outdated === 'exchange';
}

/** What a purchase is known by: the numbers of its first ticket. */
export interface PurchaseNumbers {
  readonly transactionNo: number;
  readonly ticketSeries: string;
  readonly ticketNo: number;
}

export function purchaseNumbers({ tickets: [first] }: Pick<TicketGroup, 'tickets'>): PurchaseNumbers {
  const { transactionNo = 0, ticketSeries = '', ticketNo = 0 } = first ?? {};
  return { transactionNo, ticketSeries, ticketNo };
}

/** Whether the numbers name a purchase, so that it can be found again. */
export function namesPurchase(numbers: PurchaseNumbers): boolean {
  return namesTicket(numbers) || numbers.transactionNo !== 0;
}

/** Whether they name its first ticket, and not only the transaction. */
export function namesTicket({ ticketSeries, ticketNo }: PurchaseNumbers): boolean {
  return ticketSeries !== '' && ticketNo !== 0;
}

/** One text for a purchase, by which caches and the device's calendar know it. */
export function purchaseKey({ transactionNo, ticketSeries, ticketNo }: PurchaseNumbers): string {
  return `${transactionNo}${ticketSeries}${ticketNo}`;
}

/**
 * Whether two sets of numbers name one purchase. It may have got its ticket number or its transaction only later; once both have
 * a ticket number that decides, as a ticket office can sell several tickets in one transaction.
 */
export function isSamePurchase(one: PurchaseNumbers, other: PurchaseNumbers): boolean {
  if (namesTicket(one) && namesTicket(other)) {
    return one.ticketSeries === other.ticketSeries && one.ticketNo === other.ticketNo;
  }
  return one.transactionNo === other.transactionNo && one.transactionNo !== 0;
}

function ofFamily({ tickets }: Pick<TicketGroup, 'tickets'>, family: TicketFamily): Ticket[] {
  return tickets.filter((ticket) => familyOf(ticket) === family);
}

export function mainTicketsOrReservations(group: Pick<TicketGroup, 'tickets'>): Ticket[] {
  const main = ofFamily(group, 'main');
  return main.length > 0 ? main : ofFamily(group, 'reservation');
}

/** The tickets that have a page of their own. */
export function viewTickets(group: Pick<TicketGroup, 'tickets'>): Ticket[] {
  return [...ofFamily(group, 'main'), ...ofFamily(group, 'reservation')];
}

/**
 * The list `bilety` of a purchase. Dogs, luggage and bicycles that are counted on a ticket follow it as tickets of their own.
 * The service counts them on every ticket of the purchase, so those of the first one are all there are.
 */
export const purchasedTickets = v.pipe(
  v.array(registeredTicket),
  v.transform((tickets): readonly Ticket[] => {
    const counted = tickets.find(({ includedTickets }) => includedTickets.length > 0);
    return tickets.flatMap((ticket) => (ticket === counted ? [ticket, ...ticket.includedTickets] : [ticket]));
  }),
);

/** A ticket and what is only counted on it, which follows it in its purchase. */
export function withCounted(ticket: Ticket, bought: readonly Ticket[]): readonly Ticket[] {
  const place = bought.findIndex((other) => purchaseKey(other) === purchaseKey(ticket));
  const following = bought.slice(place + 1);
  const next = following.findIndex((other) => !isIncluded(other));
  return [ticket, ...following.slice(0, next < 0 ? undefined : next)];
}
