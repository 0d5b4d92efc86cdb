import type { VxcDateTime } from '#core/time/warsaw-time';
import type { ReturnTerm } from '#records/offers/season-offer';
import { type Ticket, usualRefundFee } from '#records/tickets/ticket';
import { withCounted } from '#records/tickets/ticket-group';
import { isInternational } from '#records/tickets/ticket-variant';
import { paidAmount } from '#tickets/texts/price-texts';
import { returnTermOf, seasonValidity } from '#tickets/ticket-rules';
import { heldTickets } from './return-tickets';

/** What a traveller loses when they give a ticket back. */
export type Deduction =
  /** In percent of the price, or of the days that are left of a season ticket. */
  | { readonly kind: 'ofPrice' | 'ofDaysLeft'; readonly percent: number }
  /** Only the service knows. */
  | { readonly kind: 'byFare' };

export function deductionOf(ticket: Ticket, terms: readonly ReturnTerm[], at: VxcDateTime): Deduction {
  if (isInternational(ticket)) return { kind: 'byFare' };
  if (ticket.variant !== 'season') return { kind: 'ofPrice', percent: usualRefundFee };
  const percent = returnTermOf(ticket, terms, at)?.refundFee;
  if (percent === undefined) return { kind: 'byFare' };
  return { kind: seasonValidity(ticket, at) === 'now' ? 'ofDaysLeft' : 'ofPrice', percent };
}

/** In grosze. Each ticket is rounded by itself. */
export function expectedRefund(tickets: readonly Ticket[], bought: readonly Ticket[], percent: number) {
  const prices = tickets.map((ticket) => paidAmount(withCounted(ticket, bought)).gross);
  const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);
  const paid = sum(prices);
  const back = sum(prices.map((price) => Math.round((price * (100 - percent)) / 100)));
  return { paid, kept: paid - back, back };
}

/** What comes back for the tickets of a purchase once a new one has taken its place: all that was paid for those still held. */
export function refundInExchange(exchanged: readonly Ticket[]): number {
  return expectedRefund(heldTickets(exchanged), exchanged, 0).back;
}
