import { Temporal } from 'temporal-polyfill';
import { seasonOffers } from '../../reference/season-offers.ts';
import { dateTimeText } from '../../warsaw-time.ts';
import type { SoldTicket } from '../books.ts';
import type { RefusedSale } from '../refusals.ts';
import { isSeasonTicket, type Ticket, ticketSources } from '../ticket.ts';
import { timeText } from '../time-text.ts';

/** In percent, what the operator keeps of a journey at home. */
const deduction = 15;

/** In milliseconds: so long before the departure a ticket can be given back. */
const latest = 5 * 60_000;

const minutesOfDay = 24 * 60;

export function isAbroad({ promisedRefund }: SoldTicket): boolean {
  return promisedRefund !== undefined;
}

/** Why a ticket can't be given back at a time, though it is valid. */
export function whyNotReturned(sold: SoldTicket, at: number): RefusedSale | undefined {
  const { ticket, promisedRefund } = sold;
  if (ticket.biletZrodloKod !== ticketSources.app) return 'soldElsewhere';
  if (isSeasonTicket(ticket)) return seasonTerm(ticket, at) ? undefined : 'againstTerms';
  if (ticket.waznoscBiletuOd < timeText(at + latest)) return 'leavesSoon';
  const isDayBefore = timeText(at).slice(0, 10) < ticket.waznoscBiletuOd.slice(0, 10);
  return isAbroad(sold) && !(promisedRefund && isDayBefore) ? 'againstTerms' : undefined;
}

/** The same for exchanging it. */
export function whyNotExchanged(sold: SoldTicket, at: number): RefusedSale | undefined {
  return isSeasonTicket(sold.ticket) ? 'notExchanged' : whyNotReturned(sold, at);
}

/** What comes back of a price, in percent. */
export function refundPercent({ ticket, promisedRefund }: SoldTicket, at: number): number {
  if (isSeasonTicket(ticket)) return 100 - (seasonTerm(ticket, at)?.odstepne ?? 100);
  return promisedRefund ?? 100 - deduction;
}

/** Of a season ticket, the days after today are paid back. Of any other ticket it is all of it. */
export function unusedShare(ticket: Ticket, at: number): number {
  const now = timeText(at);
  const { waznoscBiletuOd: from, waznoscBiletuDo: to } = ticket;
  if (!isSeasonTicket(ticket) || now < from) return 1;
  if (now > to) return 0;
  const [first, today, last] = [from, now, to].map((day) => Temporal.PlainDate.from(day.slice(0, 10)));
  if (!first || !today || !last) return 0;
  return today.until(last).days / (first.until(last).days + 1);
}

/**
 * By which term of its offer a season ticket can be given back: by none once it has ended. A time of a day or more lasts until the
 * end of its last day.
 */
function seasonTerm({ ofertaKod, waznoscBiletuOd, waznoscBiletuDo }: Ticket, at: number) {
  if (timeText(at) > waznoscBiletuDo) return undefined;
  const offer = seasonOffers.entries.find(({ kod }) => kod === ofertaKod);
  return offer?.warunkiZwrotu.find(({ maxdni: days, maxminut: minutes }) => {
    const end = dateTimeText(Temporal.PlainDateTime.from(waznoscBiletuOd).add({ days, minutes }));
    const isWholeDays = days * minutesOfDay + minutes >= minutesOfDay;
    return timeText(at) <= (isWholeDays ? `${end.slice(0, 10)} 23:59:59` : end);
  });
}
