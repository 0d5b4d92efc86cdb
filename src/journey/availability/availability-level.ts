import type { TrainPlaces } from './seat-availability';

/** How full a train is: `low` is nearly empty, and with `veryHigh` no place is left. */
export type AvailabilityLevel = (typeof levels)[number];

const levels = ['low', 'medium', 'high', 'veryHigh'] as const;

/** That of the fullest of several trains, as far as it is known. */
export function fullest(trains: readonly (AvailabilityLevel | undefined)[]): AvailabilityLevel | undefined {
  return levels.findLast((level) => trains.includes(level));
}

/** How full a train is, or one class of it. Where no places are counted, as on a bus, nothing can be said. */
export function availabilityLevel(
  places: readonly TrainPlaces[],
  trainClass?: string,
): AvailabilityLevel | undefined {
  if (places.every(({ all }) => all === 0)) return undefined;
  const counted = places.filter((entry) => trainClass === undefined || entry.trainClass === trainClass);
  const sum = (count: 'all' | 'blocked' | 'reserved') => {
    return counted.reduce((total, entry) => total + entry[count], 0);
  };
  const share = sum('reserved') / (sum('all') - sum('blocked'));
  if (share < 0.4) return 'low';
  if (share < 0.8) return 'medium';
  if (share < 1) return 'high';
  // Also where there is no place at all to be had, and so no share.
  return 'veryHigh';
}
