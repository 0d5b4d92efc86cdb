import type { Connection } from '../../../records/connections/connection';

/** Tells a connection from all others, also once it has been found anew. */
export function connectionKey({ departure, legs }: Connection): string {
  return [departure.epochMilliseconds, ...legs.map(({ trainNumber }) => trainNumber)].join();
}
