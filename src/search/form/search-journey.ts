import type { VxcDateTime } from '../../core/time/warsaw-time';
import {
  filterCount,
  type Journey,
  type SharedChoices,
  toOneWay,
  toReturn,
  travelsOf,
  withOutbound,
  withReturnTravel,
} from '../../journey/journey';
import { withSuitableOffer } from '../../journey/special-offers/special-offers';
import type { Tariff } from '../../journey/tariff';
import { withRoute } from '../../journey/travel/change-route';
import { withDeparture } from '../../journey/travel/change-travel';
import { activeFilterCount, type FacilityFilter } from '../../journey/travel/facility-filter';
import { newPassenger } from '../../journey/travel/passenger';
import { hasStations, newTravel, type Travel, type TravelRoute } from '../../journey/travel/travel';
import { type TravelDefaults, withDefaults } from '../../journey/travel/travel-defaults';
import type { Issue, IssueSubject } from '../../journey/validation/issue';
import { validateTravel } from '../../journey/validation/validate-travel';
import type { SaleDiscount } from '../../records/offers/sale-discount';
import { futureDeparture, soldDeparture } from './future-departure';

/** What the traveller has chosen on the search form. */
export interface Search {
  readonly journey: Journey;
  /** Whether the same people travel there and back, by the same offer. */
  readonly sharesTicket: boolean;
  /** Whether the trains should offer the same there and back. */
  readonly sharesFilter: boolean;
  /** Whether what the trains should offer is unfolded. */
  readonly showsConditions: boolean;
}

/** Begins with one adult who leaves now. */
export function newSearch(departure: VxcDateTime): Search {
  const outbound = newTravel(departure, undefined, [newPassenger<SaleDiscount>('adult', undefined)]);
  return {
    journey: { kind: 'oneWay', outbound },
    sharesTicket: true,
    sharesFilter: true,
    showsConditions: false,
  };
}

type DefaultsOf = (route: TravelRoute) => TravelDefaults;

/** The journey as it stands this minute: with all that is known by now, and with nobody leaving in the past. */
export function currentJourney(journey: Journey, minute: VxcDateTime, defaultsOf: DefaultsOf): Journey {
  const update = (travel: Travel, earliest: VxcDateTime) =>
    withDeparture(
      withDefaults(travel, defaultsOf(travel.route)),
      futureDeparture(soldDeparture(travel.departure, minute), earliest),
    );
  const outbound = update(journey.outbound, minute);
  if (journey.kind === 'oneWay') return { ...journey, outbound };
  return { ...journey, outbound, returnTravel: update(journey.returnTravel, outbound.departure) };
}

/** Other stations there also turn the way back. */
export function withRouteThere(search: Search, route: TravelRoute, defaultsOf: DefaultsOf): Search {
  return withTravelThere(search, withRoute(search.journey.outbound, route, defaultsOf(route)));
}

export function withRouteBack(search: Search, route: TravelRoute, defaultsOf: DefaultsOf): Search {
  return changeTravelBack(search, (travel) => withRoute(travel, route, defaultsOf(route)));
}

export function withReturn(search: Search, isReturn: boolean): Search {
  return { ...search, journey: isReturn ? toReturn(search.journey) : toOneWay(search.journey) };
}

/** The days decide by which offer a party can travel. */
export function withDates(
  search: Search,
  { there, back }: { there: VxcDateTime; back: VxcDateTime | undefined },
  tariff: Tariff,
  minute: VxcDateTime,
): Search {
  const move = (travel: Travel, departure: VxcDateTime) =>
    withSuitableOffer(withDeparture(travel, departure), tariff, minute);
  const moved = withTravelThere(search, move(search.journey.outbound, there));
  return back ? changeTravelBack(moved, (travel) => move(travel, back)) : moved;
}

export function withSharedTicket(search: Search, sharesTicket: boolean): Search {
  return withTravelThere({ ...search, sharesTicket }, search.journey.outbound);
}

export function withFilterThere(search: Search, filter: FacilityFilter): Search {
  return withTravelThere(search, { ...search.journey.outbound, filter });
}

export function withFilterBack(search: Search, filter: FacilityFilter): Search {
  return changeTravelBack(search, (travel) => ({ ...travel, filter }));
}

export function withSharedFilter(search: Search, sharesFilter: boolean): Search {
  return withTravelThere({ ...search, sharesFilter }, search.journey.outbound);
}

/** Takes over what was changed on the results, where each direction has a filter of its own. */
export function withFoundJourney(search: Search, journey: Journey): Search {
  const filters = travelsOf(journey).map(({ filter }) => JSON.stringify(filter));
  return { ...search, journey, sharesFilter: search.sharesFilter && new Set(filters).size === 1 };
}

/** How much the traveller wants of the trains. What they want on both ways counts once. */
export function wishCount({ journey, sharesFilter }: Search): number {
  return sharesFilter ? activeFilterCount(journey.outbound.filter) : filterCount(journey);
}

/** A traveller who comes back from the results should see what narrowed them. */
export function afterResults(search: Search): Search {
  return { ...search, showsConditions: search.showsConditions || filterCount(search.journey) > 0 };
}

/** Changes the way there, and the way back as far as it follows. */
export function withTravelThere(search: Search, outbound: Travel): Search {
  const shared: SharedChoices = { ticket: search.sharesTicket, filter: search.sharesFilter };
  return { ...search, journey: withOutbound(search.journey, outbound, shared) };
}

export function changeTravelBack(search: Search, change: (travel: Travel) => Travel): Search {
  const { journey } = search;
  if (journey.kind === 'oneWay') return search;
  return { ...search, journey: withReturnTravel(journey, change(journey.returnTravel)) };
}

/** What keeps a travel from being searched. Before its stations are chosen, there is nothing to complain about. */
export function searchIssues(travel: Travel, minute: VxcDateTime): readonly Issue[] {
  if (!hasStations(travel)) return [];
  return validateTravel(travel, minute).filter(({ subject }) => subject !== 'minPersons');
}

const aboutPassengers: readonly IssueSubject[] = ['discount', 'unsetDiscounts', 'passenger'];

/**
 * Whether the passengers have to be looked at again before the search, as abroad other things matter than at home. Where
 * the device doesn't know the discounts yet, it isn't the traveller who has to mend that.
 */
export function needsOtherPassengers(
  travel: Travel,
  minute: VxcDateTime,
  { discount, internationalDiscounts }: TravelDefaults,
): boolean {
  const usualDiscount = travel.kind === 'international' ? internationalDiscounts.adult : discount;
  if (!usualDiscount) return false;
  return searchIssues(travel, minute).some(({ subject }) => aboutPassengers.includes(subject));
}
