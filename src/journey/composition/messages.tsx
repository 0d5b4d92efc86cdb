import type { Issue } from '#travel/validation/issue';
import type { Composition } from './composition';

interface Props {
  composition: Composition;
  issues: readonly Issue[];
  /** Leads to the passengers, where they or their discounts are the matter. */
  onPassengers: () => void;
}

/** What is wrong with the journey, and what the service has to say of its price. */
export function Messages({ issues }: Props) {
  return <p>{issues.length}</p>;
}
