import type { VxcDateTime } from '#core/time/warsaw-time';
import { travelOn, type Way } from '#travel/basket';
import type { Journey } from '#travel/journey';
import type { ChosenLines } from '#travel/pricing/price-so-far';
import { trainWithoutPlace } from '#travel/seats/train-seats';
import type { Travel } from '#travel/travel';
import { validateTravel } from '#travel/validation/validate-travel';

/** What decides where the main button leads. */
interface Facts extends ChosenParts {
  /** The trains can't be bought. */
  readonly isBlocked: boolean;
  /** There is no place left to choose. */
  readonly isFull: boolean;
  /** A wheelchair or a bicycle needs a place that some train lacks. */
  readonly lacksPlace: boolean;
  readonly isPausing: boolean;
  readonly isOnWayBack: boolean;
  readonly isSignedIn: boolean;
}

interface ChosenParts {
  readonly hasClass: boolean;
  /** Somebody has no seat yet, or the party no compartment. */
  readonly lacksSeat: boolean;
  /** Something is wrong with who travels, or isn't known of them yet. */
  readonly hasOpenParty: boolean;
  /** The other way lacks any of these. */
  readonly hasOpenOtherWay: boolean;
}

/** Each is the text of the button too. */
export type NextStep =
  | 'back'
  | 'chooseOtherTrain'
  | 'changePlaceType'
  | 'tradeBreak'
  | 'changeClass'
  | 'selectPlace'
  | 'checkWhoTravels'
  | 'choosePlaceThere'
  | 'choosePlaceBack'
  | 'logInToBuy'
  | 'summary';

export function nextStep(facts: Facts): NextStep {
  if (facts.isBlocked) return 'back';
  if (facts.isFull) return 'chooseOtherTrain';
  if (facts.lacksPlace) return 'changePlaceType';
  if (facts.isPausing) return 'tradeBreak';
  if (!facts.hasClass) return 'changeClass';
  if (facts.lacksSeat) return 'selectPlace';
  if (facts.hasOpenParty) return 'checkWhoTravels';
  if (facts.hasOpenOtherWay) return facts.isOnWayBack ? 'choosePlaceThere' : 'choosePlaceBack';
  return facts.isSignedIn ? 'summary' : 'logInToBuy';
}

interface Prices {
  readonly lines: ChosenLines;
  /** Some are still on their way. Until then, a choice stays one. */
  readonly isWaiting: boolean;
}

/**
 * What is chosen on the way in view, and whether the other one lacks something: its class can be lost while this one is composed,
 * and one person more may lack a seat on both.
 */
export function chosenParts(
  journey: Journey,
  way: Way,
  { lines, isWaiting }: Prices,
  now: VxcDateTime,
): ChosenParts {
  const partsOn = (on: Way) => {
    const travel = travelOn(journey, on);
    return {
      hasClass: lines[on] !== undefined || (isWaiting && travel?.priceLine !== undefined),
      lacksSeat: travel !== undefined && trainWithoutPlace(travel) !== undefined,
      hasOpenParty: travel !== undefined && isPartyOpen(travel, now),
    };
  };
  const other = partsOn(way === 'there' ? 'back' : 'there');
  return {
    ...partsOn(way),
    hasOpenOtherWay: journey.kind === 'return' && (!other.hasClass || other.lacksSeat || other.hasOpenParty),
  };
}

/** A seat goes with a season ticket, whose holder is known. */
function isPartyOpen(travel: Travel, now: VxcDateTime): boolean {
  return (
    travel.kind !== 'reservationOnly' &&
    validateTravel(travel, now).some(({ subject }) => subject !== 'station')
  );
}
