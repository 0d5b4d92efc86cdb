/** What decides where the main button leads. */
interface Facts {
  /** The trains can't be bought. */
  readonly isBlocked: boolean;
  /** There is no place left to choose. */
  readonly isFull: boolean;
  /** A wheelchair or a bicycle needs a place that some train lacks. */
  readonly lacksPlace: boolean;
  readonly isPausing: boolean;
  readonly hasClass: boolean;
  /** Somebody has no seat yet, or the party no compartment. */
  readonly lacksSeat: boolean;
  /** The other way lacks its class or a seat. */
  readonly hasOpenOtherWay: boolean;
  readonly isOnWayBack: boolean;
  readonly isSignedIn: boolean;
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
