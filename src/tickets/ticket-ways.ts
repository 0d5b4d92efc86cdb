import { minutesBetween } from '#core/time/warsaw-time';
import { isMissable } from '#records/connections/connection';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import { isKnown, isSameStation } from '#records/stations/station-code';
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
 * The place of the first train back. The destination is where the journey leads only once, and where the traveller stays long with about
 * the same way before and after: some also spend a night on the way.
 */
function startOfWayBack(sections: TicketWay): number {
  const starts = sections.slice(1).map((section, train) => ({
    place: train + 1,
    isOnTheWay: isReachedTwice(sections, train),
    weight: stayBetween(sections[train], section) * evenness(sections, train + 1),
  }));
  const [likeliest] = starts.toSorted(
    (one, other) => Number(one.isOnTheWay) - Number(other.isOnTheWay) || other.weight - one.weight,
  );
  return likeliest?.place ?? 0;
}

/** Whether another train also leads to where this one ends. */
function isReachedTwice(sections: TicketWay, train: number): boolean {
  const end = sections[train]?.stationToCode;
  return (
    end !== undefined &&
    isKnown(end) &&
    sections.some(({ stationToCode }, place) => place !== train && isSameStation(stationToCode, end))
  );
}

/** How much of the longer way the shorter one has, when the way back begins there. Where the ticket doesn't tell, they are alike. */
function evenness(sections: TicketWay, wayBack: number): number {
  if (sections.some(({ sectionLength }) => sectionLength === 0)) return 1;
  const lengthOf = (way: TicketWay) => way.reduce((sum, { sectionLength }) => sum + sectionLength, 0);
  const lengths = [lengthOf(sections.slice(0, wayBack)), lengthOf(sections.slice(wayBack))];
  return Math.min(...lengths) / Math.max(...lengths);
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
