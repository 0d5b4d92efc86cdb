import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';

/** What a search gives to choose from: the connections that can still be caught, the first to arrive first. */
export function dayResults(found: readonly Connection[], now: VxcDateTime): readonly Connection[] {
  return found
    .filter(({ departure }) => !isBefore(departure, now))
    .toSorted((one, other) => one.arrival.epochMilliseconds - other.arrival.epochMilliseconds);
}
