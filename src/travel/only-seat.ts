import { isReplacementBus } from '#records/connections/replacement-bus';
import { placeKindCodes } from '#records/trains/place';
import { type Journey, travelsOf } from './journey';
import type { Facility } from './search/facility-filter';
import type { Travel } from './travel';

/** A berth costs more than a seat, and a bicycle has a ticket of its own. */
export const notWithSeat: readonly Facility[] = ['couchette', 'bed', 'bike'];

/**
 * Whether a seat is all that whoever has a season ticket needs: they travel alone and at home, want to sit, and bring nothing that has
 * a ticket of its own.
 */
export function needsOnlySeat(travel: Travel): boolean {
  const { kind, isExchange, passengers, filter, priceLine, additionalTickets, formerTickets } = travel;
  const { placeKind } = priceLine ?? { placeKind: placeKindCodes.seat };
  return (
    kind === 'domestic' &&
    !isExchange &&
    passengers.length === 1 &&
    placeKind === placeKindCodes.seat &&
    !notWithSeat.some((facility) => filter[facility]) &&
    // Nobody leaves their dog behind because they take another train.
    additionalTickets.length + formerTickets.length === 0
  );
}

/** Whether there isn't even a seat to reserve: buses run on all ways, and a season ticket holds there. */
export function needsNothing(journey: Journey): boolean {
  return travelsOf(journey).every(
    ({ kind, connection }) => kind === 'reservationOnly' && connection?.legs.every(isReplacementBus),
  );
}
