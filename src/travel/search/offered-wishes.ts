import { type TrainCategory, trainCategories } from '#records/trains/train-categories';
import { notWithSeat } from '#travel/only-seat';
import type { Travel } from '#travel/travel';
import { type Facility, facilities } from './facility-filter';

/** What there is to choose from where somebody says what trains they want. */
export interface OfferedWishes {
  readonly facilities: readonly Facility[];
  readonly categories: readonly TrainCategory[];
}

export const allWishes: OfferedWishes = { facilities, categories: trainCategories };

/** With a season ticket there are only the trains that it is valid for, and what can be had with a mere seat. */
export function offeredWishes({ kind, offer }: Travel): OfferedWishes {
  if (kind !== 'reservationOnly') return allWishes;
  const admitted = offer?.trainsCategories ?? [];
  return {
    facilities: facilities.filter((facility) => !notWithSeat.includes(facility)),
    categories: trainCategories.filter((category) => admitted.length === 0 || admitted.includes(category)),
  };
}
