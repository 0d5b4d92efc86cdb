import type { Composition } from './composition';

/** The trains that were chosen, in short; unfolded each of them, and the changes. */
export function JourneySummary({ composition }: { composition: Composition }) {
  return <p>{composition.connection.legs.length}</p>;
}
