import { type Basket, travelOn } from '#travel/basket';
import { type Journey, travelsOf } from '#travel/journey';
import { hasStations, type Travel } from '#travel/travel';
import type { Issue } from '#travel/validation/issue';
import { isAboutStations, type NextStep, nextStep } from './next-step';

/** What the search form makes of a basket. */
export interface FormView {
  /** What stands between the traveller and the trains. */
  readonly step: NextStep | undefined;
  /** Nothing while nobody knows where to: there is no coming back from nowhere. */
  readonly wayBack: Travel | undefined;
  /** Whether the stations of the way back have to be seen, as something about them is missing or wrong. */
  readonly asksForWayBack: boolean;
  readonly stationIssues: { readonly there: readonly Issue[]; readonly back: readonly Issue[] };
}

export function formView(basket: Basket, issuesOf: (travel: Travel) => readonly Issue[]): FormView {
  const { outbound } = basket.journey;
  const wayBack = hasStations(outbound) ? travelOn(basket.journey, 'back') : undefined;
  const back = wayBack ? issuesOf(wayBack).filter(isAboutStations) : [];
  return {
    step: nextStep(basket, issuesOf),
    wayBack,
    asksForWayBack: wayBack !== undefined && (back.length > 0 || !hasStations(wayBack)),
    stationIssues: { there: issuesOf(outbound).filter(isAboutStations), back },
  };
}

/**
 * Where the same people travel there and back, the way on which they are changed. A discount can end between the ways, and
 * only the day on which it doesn't hold shows which one.
 */
export function travelToCheck(journey: Journey, issuesOf: (travel: Travel) => readonly Issue[]): Travel {
  return travelsOf(journey).find((travel) => issuesOf(travel).length > 0) ?? journey.outbound;
}
