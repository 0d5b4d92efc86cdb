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
  const stays = sections.slice(1).map((section, place) => stayBetween(sections[place], section));
  const wayBack = stays.indexOf(Math.max(...stays)) + 1;
  return [sections.slice(0, wayBack), sections.slice(wayBack)];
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

/** Between two trains one changes for a while, but the way back begins after the longest stay. */
function stayBetween(before: TicketSection | undefined, next: TicketSection): number {
  return before?.dateEnd && next.dateStart ? minutesBetween(before.dateEnd, next.dateStart) : 0;
}
