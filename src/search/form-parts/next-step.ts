import type { TextKey } from '#core/texts/text-keys';
import { type Basket, hasOneParty, type Way } from '#travel/basket';
import { travelsOf } from '#travel/journey';
import type { Travel } from '#travel/travel';
import type { Issue } from '#travel/validation/issue';
import { viaProblems } from '#travel/validation/station-rules';

/** What a traveller has to choose or mend before the search. */
export interface NextStep {
  readonly way: Way;
  /** The control of that way which does it. */
  readonly field: 'fromStation' | 'toStation' | 'viaStations' | 'day' | 'passengers';
  readonly text: TextKey;
}

/** The first of them, in the order of the ways. */
export function nextStep(
  basket: Basket,
  issuesOf: (travel: Travel) => readonly Issue[],
): NextStep | undefined {
  const ways = ['there', 'back'] as const;
  const steps = travelsOf(basket.journey).map((travel, place) => {
    const way = ways[place] ?? 'there';
    const step = stepFor(travel, issuesOf(travel), way);
    if (!step) return undefined;
    return { ...step, way: step.field === 'passengers' && hasOneParty(basket) ? 'there' : way };
  });
  return steps.find((step) => step);
}

/** The same for one travel by itself. */
export function stepFor(
  travel: Travel,
  issues: readonly Issue[],
  way: Way = 'there',
): Omit<NextStep, 'way'> | undefined {
  return missingStation(travel, way) ?? remedyFor(travel, issues);
}

function missingStation({ route }: Travel, way: Way): Omit<NextStep, 'way'> | undefined {
  const isBack = way === 'back';
  if (!route.fromStation) return { field: 'fromStation', text: isBack ? 'selectStationBack' : 'chooseFrom' };
  if (!route.toStation) return { field: 'toStation', text: isBack ? 'selectStationBack' : 'chooseTo' };
  return undefined;
}

function remedyFor({ route }: Travel, issues: readonly Issue[]): Omit<NextStep, 'way'> | undefined {
  const issue = issues.find(isAboutStations) ?? issues[0];
  if (!issue) return undefined;
  if (issue.subject === 'saleDate') return { field: 'day', text: 'chooseOtherDay' };
  if (!isAboutStations(issue)) return { field: 'passengers', text: 'checkWhoTravels' };
  const isOnTheWay = viaProblems(route).some((problem) => problem === issue.text);
  return isOnTheWay
    ? { field: 'viaStations', text: 'checkStops' }
    : { field: 'toStation', text: 'chooseOtherStation' };
}

export function isAboutStations({ subject }: Issue): boolean {
  return subject === 'station';
}

/** What a control belongs to: a way of the journey that is searched for, or a way of another form. */
export type FormPart = Way | 'profile' | 'exchange' | 'season' | 'ticketHunters' | `seat-${Way}`;

/** The id that a control has, so that a step leads to it. */
export function controlId(field: NextStep['field'], part: FormPart): string {
  return `${field}-${part}`;
}

/** Goes on with a step as if the traveller had tapped its control. */
export function takeStep({ field }: Pick<NextStep, 'field'>, part: FormPart): void {
  document.getElementById(controlId(field, part))?.click();
}
