import { replacementBus } from '#records/trains/train-categories';
import type { ConnectionLeg } from './connection';

/** From the first number to the last one. */
const busNumbers = [
  [601, 699],
  [800, 899],
] as const;

/** Whether a bus runs in the place of a train. It has no places to choose. */
export function isReplacementBus({
  category,
  trainNumber,
}: Pick<ConnectionLeg, 'category' | 'trainNumber'>): boolean {
  return (
    category.toUpperCase() === replacementBus ||
    busNumbers.some(([from, to]) => trainNumber >= from && trainNumber <= to)
  );
}
