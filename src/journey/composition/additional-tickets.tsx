import type { Composition } from './composition';

/** How many bicycles, dogs and pieces of luggage come along. */
export function AdditionalTickets({ composition }: { composition: Composition }) {
  return <p>{composition.travel.additionalTickets.length}</p>;
}
