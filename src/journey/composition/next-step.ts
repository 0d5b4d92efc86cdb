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
  /** The other way lacks its class or a seat, or something has to be said of its passengers. */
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
  const otherWay = way === 'there' ? 'back' : 'there';
  const hasClassOn = (on: Way) =>
    lines[on] !== undefined || (isWaiting && travelOn(journey, on)?.priceLine !== undefined);
  const lacksSeat = (travel: Travel) => trainWithoutPlace(travel) !== undefined;
  const [travel, other] = [travelOn(journey, way), travelOn(journey, otherWay)];
  return {
    hasClass: hasClassOn(way),
    lacksSeat: travel !== undefined && lacksSeat(travel),
    hasOpenOtherWay:
      other !== undefined &&
      (!hasClassOn(otherWay) || lacksSeat(other) || validateTravel(other, now).length > 0),
  };
}
