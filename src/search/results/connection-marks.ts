import type { Connection } from '../../records/connections/connection';

/** The connections that take the least time; several when they take the same. */
export function fastestConnections(connections: readonly Connection[]): ReadonlySet<Connection> {
  const shortest = Math.min(...connections.map(({ durationMinutes }) => durationMinutes));
  return new Set(connections.filter(({ durationMinutes }) => durationMinutes === shortest));
}
