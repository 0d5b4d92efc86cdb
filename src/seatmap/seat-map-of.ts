import { useFlag } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import { isReplacementBus } from '#records/connections/replacement-bus';
import { placeKindCodes } from '#records/trains/place';
import { placeKindOn } from '#travel/seats/compartments';
import { choiceOnTrain } from '#travel/seats/train-seats';
import type { Travel } from '#travel/travel';
import type { SeatsWanted } from './choice/seat-choice';
import { seatMapAvailabilityQuestion } from './seat-map-availability';

export interface SeatMap {
  /** Which service draws the train, if one does. */
  readonly kind: SeatsWanted['kind'] | undefined;
  readonly isAsking: boolean;
}

const none: SeatMap = { kind: undefined, isAsking: false };

/** The map on which the seats of a travel can be chosen. There is one for direct trains only. */
export function useSeatMap(travel: Travel): SeatMap {
  const isShownAbroad = useFlag('grmForInternational');
  const { connection, priceLine, kind, passengers } = travel;
  const [leg, ...others] = connection?.legs ?? [];
  const isDirect = leg !== undefined && others.length === 0;
  // The question is asked before a class is chosen, so that the map is there when one is.
  const isAsked =
    isDirect &&
    !isReplacementBus(leg) &&
    leg.seatMapKind === 'noGrm' &&
    leg.trainNumber > 0 &&
    (kind !== 'international' || (isShownAbroad && passengers.length === 1));
  const { data: isAvailable, isLoading } = useQuery({
    ...seatMapAvailabilityQuestion(leg ?? { trainNumber: 0, departure: travel.departure }),
    enabled: isAsked,
  });
  const hasMap = isDirect && !isReplacementBus(leg) && placeKindOn(leg, priceLine) === placeKindCodes.seat;
  if (!hasMap) return none;
  if (leg.seatMapKind !== 'noGrm') return { kind: leg.seatMapKind, isAsking: false };
  // Whoever has picked seats on a map also finds it again for one traveller more.
  const isKnown = choiceOnTrain(travel, 0) === 'map' || (isAsked && isAvailable);
  return isKnown ? { kind: 'grm2', isAsking: false } : { kind: undefined, isAsking: isLoading };
}
