import type { Connection } from './connection';

/** Tells a connection from all others, also once it has been found anew. */
export function connectionKey({ departure, legs }: Connection): string {
  return [departure.epochMilliseconds, ...legs.map(({ trainNumber }) => trainNumber)].join();
}

export function isSameConnection(one: Connection | undefined, other: Connection | undefined): boolean {
  return (one && connectionKey(one)) === (other && connectionKey(other));
}
