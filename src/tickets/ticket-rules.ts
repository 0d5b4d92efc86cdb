import { endOfDay, isBefore, isWithin, now, type VxcDateTime } from '#core/time/warsaw-time';
import { isForRailwayStaff } from '#records/offers/offer-codes';
import type { ReturnTerm } from '#records/offers/season-offer';
import { isGivenBack, isOutsideAppSeries, type Ticket } from '#records/tickets/ticket';
import { mainTicketsOrReservations, type TicketGroup } from '#records/tickets/ticket-group';
import { familyOf, isOnCard } from '#records/tickets/ticket-variant';

/** When the journey begins or, of a season ticket, when it becomes valid. Dogs and luggage may name no trains of their own. */
export function startDate({ variant, validFrom, sections }: Ticket): VxcDateTime | undefined {
  const departure = sections[0]?.dateStart;
  if (variant === 'season') return validFrom ?? departure;
  return familyOf({ variant }) === 'additional' ? (departure ?? validFrom) : departure;
}

function lastArrival({ sections }: Ticket): VxcDateTime | undefined {
  return sections.at(-1)?.dateEnd;
}

/** When the journey ends or, of a season ticket, when it is no longer valid. */
export function endDate(ticket: Ticket): VxcDateTime | undefined {
  return ticket.variant === 'season' ? (ticket.validTo ?? lastArrival(ticket)) : lastArrival(ticket);
}

/**
 * Whether a season ticket is valid now, will be, or was. It is valid in all of the minute in which it begins: views know only the
 * minute, and mustn't tell whoever has just bought it that it doesn't hold yet.
 */
export function seasonValidity({ validFrom, validTo }: Ticket, at = now()): 'now' | 'later' | 'over' {
  if (!validTo || isBefore(validTo, at)) return 'over';
  return validFrom && isBefore(at, validFrom.with({ second: 0 })) ? 'later' : 'now';
}

/** So long before it begins, a ticket can be changed or returned for the last time. */
export const changeDeadline = { minutes: 5 } as const;

/** Whether it begins late enough for that. */
function isStartFarEnough(ticket: Ticket, at: VxcDateTime): boolean {
  const start = startDate(ticket);
  return start !== undefined && !isBefore(start, at.add(changeDeadline));
}

/** Whether somebody can travel with it, now or later. */
export function isOfUse(ticket: Ticket, at = now()): boolean {
  const end = endDate(ticket);
  return !isGivenBack(ticket) && !(end && isBefore(end, at));
}

/** Whether there is a code to show. Nobody travels with a ticket that was given back, and cards carry theirs on themselves. */
export function hasCode(ticket: Ticket): boolean {
  return ticket.qrCode64 !== '' && !isGivenBack(ticket);
}

/** Whether the traveller has added it to the wallet from a card that they bought at a ticket office. */
export function isAddedCard(ticket: Ticket): boolean {
  return isOutsideAppSeries(ticket) && isOnCard(ticket);
}

/** Whether there are invoices that the app can show. */
export function hasInvoices(ticket: Ticket): boolean {
  return !isOutsideAppSeries(ticket) && ticket.invoices.length > 0;
}

/** Whether a ticket can be returned. For a season ticket the terms of its offer decide. */
export function canReturn(ticket: Ticket, terms: readonly ReturnTerm[] = [], at = now()): boolean {
  if (isGivenBack(ticket)) return false;
  if (ticket.variant === 'season') {
    return !isOutsideAppSeries(ticket) && returnTermOf(ticket, terms, at) !== undefined;
  }
  if (familyOf(ticket) === 'additional') return isStartFarEnough(ticket, at);
  return admitsChange(ticket, ticket.canReturn, at);
}

/** Whether it is only a seat, for whoever has the season ticket that it is valid with. */
export function isSeat({ variant }: Pick<Ticket, 'variant'>): boolean {
  return variant === 'seasonReservation' || variant === 'cardReservation';
}

/**
 * Whether anything can still be changed about a journey that was bought in the app: until shortly before it begins, unless the
 * service says that this ticket doesn't admit it.
 */
function admitsChange(ticket: Ticket, isAdmitted = true, at: VxcDateTime): boolean {
  return isAdmitted && !isGivenBack(ticket) && !isOutsideAppSeries(ticket) && isStartFarEnough(ticket, at);
}

/** The term by which a season ticket can be returned at that time. */
export function returnTermOf(
  ticket: Ticket,
  terms: readonly ReturnTerm[],
  at: VxcDateTime,
): ReturnTerm | undefined {
  return terms.find((term) => admitsReturn(term, ticket, at));
}

/**
 * The tickets for the journey that a traveller still holds, or the seat for it that goes with a season ticket. What was given back, or
 * is about to be, is no part of it any more.
 */
export function heldJourney(purchase: Pick<TicketGroup, 'tickets'>): readonly Ticket[] {
  return mainTicketsOrReservations(purchase).filter(
    (ticket) => ticket.variant !== 'internationalReservation' && !isGivenBack(ticket),
  );
}

/**
 * Why a purchase wasn't taken back for a new one, as long as the traveller holds both. It can't be exchanged once more then. A
 * new one that isn't on the device hasn't been returned there.
 */
export function refusalOfExchange(
  { tickets, exchangeRefusal }: Pick<TicketGroup, 'tickets' | 'exchangeRefusal'>,
  replacement: Pick<TicketGroup, 'tickets'> | null,
): string | undefined {
  const isOver = tickets.every(isGivenBack) || replacement?.tickets.every(isGivenBack);
  return isOver ? undefined : exchangeRefusal;
}

/** Whether what is left of a purchase can be exchanged: all of it, or nothing. */
export function canExchange(purchase: Pick<TicketGroup, 'tickets'>, at = now()): boolean {
  const journey = heldJourney(purchase);
  const admitsExchange = (ticket: Ticket) =>
    ticket.variant !== 'season' && admitsChange(ticket, ticket.canExchange, at);
  return journey.length > 0 && journey.every(admitsExchange);
}

const minutesOfDay = 24 * 60;

/** A time of a day or more lasts until the end of its last day, but never longer than the ticket. */
function admitsReturn(
  term: ReturnTerm,
  { validFrom, validTo, wasControlled }: Ticket,
  at: VxcDateTime,
): boolean {
  if (!term.isRefundable || (wasControlled && !term.refundAfterControlled)) return false;
  if (!validFrom || !isWithin(at, term.validFrom, term.validTo)) return false;
  if (validTo && isBefore(validTo, at)) return false;
  const { maxDays: days, maxMinutes: minutes } = term;
  const end = validFrom.add({ days, minutes });
  const isWholeDays = days * minutesOfDay + minutes >= minutesOfDay;
  return !isBefore(isWholeDays ? endOfDay(end) : end, at);
}

/** The name on a ticket for railway staff can be changed as long as it is valid. */
export function canChangePassengerName(ticket: Ticket, at = now()): boolean {
  if (isGivenBack(ticket) || isOutsideAppSeries(ticket)) return false;
  if (ticket.variant === 'season' && isForRailwayStaff(ticket.offerCode)) {
    return ticket.validTo !== undefined && !isBefore(ticket.validTo, at);
  }
  return admitsChange(ticket, ticket.canChangePassengerName, at);
}
