import { minutesBetween } from '#core/time/warsaw-time';
import { isMissable } from '#records/connections/connection';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import { isKnown } from '#records/stations/station-code';
import type { Ticket } from '#records/tickets/ticket';
import { mainTicketsOrReservations, type TicketGroup } from '#records/tickets/ticket-group';
import type { TicketSection } from '#records/tickets/ticket-section';
import { isInternational } from '#records/tickets/ticket-variant';

/** The trains of one way, in their order. */
export type TicketWay = readonly TicketSection[];

/** The ways that a ticket is for. Only one abroad can be for the way there and back. */
export function waysOf(ticket: Pick<Ticket, 'variant' | 'offerCode' | 'sections'>): readonly TicketWay[] {
  const { sections } = ticket;
  if (isForAnyRoute(ticket)) return [];
  const isForBothWays = isInternational(ticket) && ticket.offerCode === offerCodesAbroad.bothWays;
  if (!isForBothWays || sections.length < 2) return sections.length > 0 ? [sections] : [];
  const wayBack = startOfWayBack(sections);
  return [sections.slice(0, wayBack), sections.slice(wayBack)];
}

/**
 * The place of the first train back: both ways are about equally long. Where the ticket doesn't tell how long they are, the longest
 * stay is the one at the destination. Some also spend a night on the way.
 */
function startOfWayBack(sections: TicketWay): number {
  const isMeasured = sections.every(({ sectionLength }) => sectionLength > 0);
  const lengthOf = (way: TicketWay) =>
    isMeasured ? way.reduce((sum, { sectionLength }) => sum + sectionLength, 0) : 0;
  const starts = sections.slice(1).map((section, before) => ({
    place: before + 1,
    difference: Math.abs(lengthOf(sections.slice(0, before + 1)) - lengthOf(sections.slice(before + 1))),
    stay: stayBetween(sections[before], section),
  }));
  const [likeliest] = starts.toSorted(
    (one, other) => one.difference - other.difference || other.stay - one.stay,
  );
  return likeliest?.place ?? 0;
}

/** Whether it is a season ticket that holds between all stations, and so has none of its own. */
function isForAnyRoute({ variant, sections }: Pick<Ticket, 'variant' | 'sections'>): boolean {
  return variant === 'season' && !sections.some(({ stationFromCode }) => isKnown(stationFromCode));
}

/** Whether a traveller may miss a train of a purchase by the plan, also one that has a ticket of its own. */
export function canMissChange(purchase: Pick<TicketGroup, 'tickets'>): boolean {
  const trains = mainTicketsOrReservations(purchase).flatMap(({ sections }) => sections);
  return trains.slice(1).some((next, place) => isMissable(stayBetween(trains[place], next)));
}

/** The same for several tickets, which are for one journey. */
export function waysOfAll(tickets: readonly Ticket[]): readonly TicketWay[] {
  const [first] = tickets;
  return first ? waysOf({ ...first, sections: tickets.flatMap(({ sections }) => sections) }) : [];
}

/** In minutes, between two trains. */
function stayBetween(before: TicketSection | undefined, next: TicketSection): number {
  return before?.dateEnd && next.dateStart ? minutesBetween(before.dateEnd, next.dateStart) : 0;
}
