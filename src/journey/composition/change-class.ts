import { choiceOf, type PriceLine } from '#records/price-line';
import { changeTravel } from '#travel/purchase';
import type { Composition } from './composition';

/** Takes another class or fare, or none. What would be lost by it is asked about before. */
export async function changeClass({ change, way }: Composition, line: PriceLine | undefined): Promise<void> {
  change((latest) =>
    changeTravel(latest, way, (travel) => ({ ...travel, priceLine: line && choiceOf(line) })),
  );
}
