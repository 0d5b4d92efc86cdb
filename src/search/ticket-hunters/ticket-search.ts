import { isBefore, startOfDay, type VxcDateTime } from '#core/time/warsaw-time';
import { maxPrice } from '#design/fields/text/validators';
import type { Station } from '#records/stations/station';
import { type TrainCategory, trainCategories } from '#records/trains/train-categories';

/** What is asked for where somebody looks for cheap tickets. */
export interface TicketSearch extends TicketFilter {
  /** One of the two is enough: the other end is then anywhere. */
  readonly fromStation: Station | undefined;
  readonly toStation: Station | undefined;
  /** Its midnight. */
  readonly day: VxcDateTime;
}

export interface TicketFilter {
  /** In whole złoty. */
  readonly highestPrice: number;
  readonly classes: readonly TravelClass[];
  readonly categories: readonly TrainCategory[];
}

/** The cheaper one first. */
export const travelClasses = [2, 1] as const;
export type TravelClass = (typeof travelClasses)[number];

export const everyTicket: TicketFilter = {
  highestPrice: maxPrice,
  classes: travelClasses,
  categories: trainCategories,
};

export function newTicketSearch(now: VxcDateTime): TicketSearch {
  return { fromStation: undefined, toStation: undefined, day: startOfDay(now), ...everyTicket };
}

/** The same search once midnight has passed: nobody looks for the trains of yesterday. */
export function currentSearch(search: TicketSearch, now: VxcDateTime): TicketSearch {
  const today = startOfDay(now);
  return isBefore(search.day, today) ? { ...search, day: today } : search;
}

/** Whoever gives up the last class wants both again. */
export function toggleClass(filter: TicketFilter, travelClass: TravelClass): TicketFilter {
  const classes = travelClasses.filter((other) => filter.classes.includes(other) !== (other === travelClass));
  return { ...filter, classes: classes.length > 0 ? classes : travelClasses };
}

/** How many filters leave tickets out. */
export function ticketFilterCount({ highestPrice, classes, categories }: TicketFilter): number {
  return [
    highestPrice < maxPrice,
    classes.length < travelClasses.length,
    categories.length < trainCategories.length,
  ].filter(Boolean).length;
}
