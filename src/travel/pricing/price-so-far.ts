import type { PriceLine } from '#records/price-line';
import { hasFareForBothWays, type Journey } from '#travel/journey';
import { positiveSum, sumInEuro } from './total-to-pay';

/** What is chosen for the ways of a journey, as far as it is. One fare for both ways stands for each of them. */
export interface ChosenLines {
  readonly there: PriceLine | undefined;
  readonly back: PriceLine | undefined;
}

/** What all of it costs together. One fare for both ways is paid once. */
export function priceSoFar({ there, back }: ChosenLines, isOneFare: boolean) {
  const chosen = (isOneFare ? [back] : [there, back]).filter((line) => line !== undefined);
  return {
    price: positiveSum(chosen.map(({ price }) => price)),
    inEuro: sumInEuro(chosen),
    coversBothWays: chosen.length === (isOneFare ? 1 : 2),
  };
}

/** What is chosen for each ticket of a journey. */
export function ticketLines(
  journey: Journey,
  { there, back }: ChosenLines,
): readonly (PriceLine | undefined)[] {
  if (hasFareForBothWays(journey)) return [back];
  return journey.kind === 'return' ? [there, back] : [there];
}
