import type { Connection } from './connection';

/** Tells a connection from all others, also once it has been found anew. One train can lead to several stations of a city. */
export function connectionKey({ departure, legs }: Connection): string {
  const trains = legs.flatMap(({ trainNumber, toStation }) => [trainNumber, toStation.value]);
  return [departure.epochMilliseconds, ...trains].join();
}

export function isSameConnection(one: Connection | undefined, other: Connection | undefined): boolean {
  return (one && connectionKey(one)) === (other && connectionKey(other));
}
