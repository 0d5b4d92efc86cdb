import { isBefore } from '../core/time/warsaw-time';
import { reversed } from './travel/change-route';
import { resetSelection, withConnection, withDeparture } from './travel/change-travel';
import { activeFilterCount, domesticFilter } from './travel/facility-filter';
import { hasStations, type Travel, type TravelRoute } from './travel/travel';

/** What is bought at one time. */
export type Journey = OneWayJourney | ReturnJourney;

export interface OneWayJourney {
  readonly kind: 'oneWay';
  readonly outbound: Travel;
}

export interface ReturnJourney {
  readonly kind: 'return';
  readonly outbound: Travel;
  readonly returnTravel: Travel;
}

/** What the traveller wants to be the same there and back. */
export interface SharedChoices {
  /** The offer and the passengers. */
  readonly ticket: boolean;
  readonly filter: boolean;
}

/** A ticket at home is no good for a way that leads abroad. */
export function canShareTicket(journey: Journey): journey is ReturnJourney {
  return journey.kind === 'return' && journey.returnTravel.kind === journey.outbound.kind;
}

export function travelsOf(journey: Journey): readonly Travel[] {
  return journey.kind === 'return' ? [journey.outbound, journey.returnTravel] : [journey.outbound];
}

export function toOneWay({ outbound }: Journey): OneWayJourney {
  return { kind: 'oneWay', outbound };
}

/** Comes back the same way on the next day. */
export function toReturn(journey: Journey): ReturnJourney {
  if (journey.kind === 'return') return journey;
  const { outbound } = journey;
  return { kind: 'return', outbound, returnTravel: wayBack(outbound) };
}

/** A way back that loses both its stations isn't wanted any more; one that has none yet is. */
export function withReturnTravel(journey: Journey, returnTravel: Travel): Journey {
  const losesStations =
    journey.kind === 'return' && !isBlank(journey.returnTravel.route) && isBlank(returnTravel.route);
  return losesStations ? toOneWay(journey) : { kind: 'return', outbound: journey.outbound, returnTravel };
}

function isBlank({ fromStation, toStation }: TravelRoute): boolean {
  return !fromStation && !toStation;
}

/** Changes the way there, and the way back as far as it follows. */
export function withOutbound(journey: Journey, outbound: Travel, shared: SharedChoices): Journey {
  if (journey.kind === 'oneWay') return toOneWay({ ...journey, outbound });
  const turned =
    outbound.route === journey.outbound.route
      ? journey.returnTravel
      : withRouteBack(journey.returnTravel, outbound);
  const ticketed = shared.ticket ? withTicketOf(turned, outbound) : turned;
  const filtered = shared.filter ? withFilterOf(ticketed, outbound) : ticketed;
  const returnTravel = isBefore(filtered.departure, outbound.departure)
    ? withDeparture(filtered, outbound.departure.add({ days: 1 }))
    : filtered;
  return { kind: 'return', outbound, returnTravel };
}

export function hasAllStations(journey: Journey): boolean {
  return travelsOf(journey).every(hasStations);
}

export function filterCount(journey: Journey): number {
  return travelsOf(journey).reduce((count, { filter }) => count + activeFilterCount(filter), 0);
}

function wayBack(outbound: Travel): Travel {
  const departure = outbound.departure.add({ days: 1 });
  return withConnection({ ...outbound, departure, route: reversed(outbound.route) }, undefined);
}

/** Where the new stations make the way there one of another kind, the old ticket can't be used on the way back either. */
function withRouteBack(travel: Travel, outbound: Travel): Travel {
  if (travel.kind !== outbound.kind) return { ...wayBack(outbound), departure: travel.departure };
  return withConnection({ ...travel, route: reversed(outbound.route) }, undefined);
}

function withTicketOf(travel: Travel, outbound: Travel): Travel {
  const isSame = travel.offer === outbound.offer && travel.passengers === outbound.passengers;
  if (isSame || travel.kind !== outbound.kind) return travel;
  const { route, departure, filter } = travel;
  const connection = outbound.offer && travel.connection;
  return resetSelection({ ...outbound, route, departure, filter, connection });
}

function withFilterOf(travel: Travel, { filter }: Travel): Travel {
  if (travel.kind === 'international') return { ...travel, filter: { ...filter, categories: [] } };
  const categories = filter.categories.length > 0 ? filter.categories : domesticFilter.categories;
  return { ...travel, filter: { ...filter, categories } };
}
