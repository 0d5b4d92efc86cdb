import { isSameValue } from '#core/same-value';
import { isForBothWays } from '#records/offers/offer-codes';
import { activeFilterCount } from './search/facility-filter';
import { hasStations, type Travel } from './travel';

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

/** Whether one fare abroad, chosen on the way back, is for both ways. */
export function hasFareForBothWays(journey: Journey): boolean {
  if (journey.kind === 'oneWay') return false;
  const { kind, priceLine } = journey.returnTravel;
  return kind === 'international' && isForBothWays(priceLine);
}

/**
 * A fare for both ways counts on both of them or on neither. A way that loses it by the other one has the fare again that it had
 * before, if that was in the same class.
 */
export function withWholeFare(journey: Journey): Journey {
  const [outbound, returnTravel] = travelsOf(journey);
  if (isSameValue(outbound?.priceLine, returnTravel?.priceLine)) return journey;
  const alone = (travel: Travel): Travel => {
    if (!isForBothWays(travel.priceLine)) return travel;
    const { lastPriceLine } = travel;
    return { ...travel, priceLine: isForBothWays(lastPriceLine) ? undefined : lastPriceLine };
  };
  return journey.kind === 'oneWay'
    ? { ...journey, outbound: alone(journey.outbound) }
    : { ...journey, outbound: alone(journey.outbound), returnTravel: alone(journey.returnTravel) };
}

/** A ticket at home is no good for a way that leads abroad. */
export function canShareTicket(journey: Journey): journey is ReturnJourney {
  return journey.kind === 'return' && journey.returnTravel.kind === journey.outbound.kind;
}

export function travelsOf(journey: Journey): readonly Travel[] {
  return journey.kind === 'return' ? [journey.outbound, journey.returnTravel] : [journey.outbound];
}

export function hasAllStations(journey: Journey): boolean {
  return travelsOf(journey).every(hasStations);
}

export function filterCount(journey: Journey): number {
  return travelsOf(journey).reduce((count, { filter }) => count + activeFilterCount(filter), 0);
}

/** Whether the same discounts and offers make the prices. Abroad each price has its own offer. */
export function isPricedAlike(one: Journey, other: Journey): boolean {
  const termsOf = (journey: Journey) =>
    travelsOf(journey).map(({ kind, offer, passengers }) => [
      kind === 'international' ? undefined : offer?.code,
      ...passengers.map(({ discount }) => discount?.code),
    ]);
  return isSameValue(termsOf(one), termsOf(other));
}
