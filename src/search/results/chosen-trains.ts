import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { isSameConnection } from '#records/connections/connection-key';
import type { Way } from '#travel/basket';
import { withConnection } from '#travel/change-travel';
import { type Journey, travelsOf } from '#travel/journey';
import type { Travel } from '#travel/travel';

/** For which way the traveller has to choose a train next. */
export function missingWay(journey: Journey): Way | undefined {
  if (!journey.outbound.connection) return 'there';
  return journey.kind === 'return' && !journey.returnTravel.connection ? 'back' : undefined;
}

export function hasLeft({ departure }: Connection, now: VxcDateTime): boolean {
  return isBefore(departure, now);
}

/** Where the traveller goes on from the trains that they have chosen: to a list, to a new one, or to classes and seats. */
export function wayOn(journey: Journey, now: VxcDateTime): Way | 'newSearch' | 'composition' {
  const isTooLate = travelsOf(journey).some(({ connection }) => connection && hasLeft(connection, now));
  return isTooLate ? 'newSearch' : (missingWay(journey) ?? 'composition');
}

/** A chosen train that a new answer lacks is given up with it, and one that is in it is taken as it is now. */
export function asListed(travel: Travel, results: readonly Connection[]): Travel {
  return withConnection(
    travel,
    results.find((connection) => isSameConnection(connection, travel.connection)),
  );
}
