import type { PriceLine } from '#records/price-line';
import type { Composition } from './composition';

interface Props {
  composition: Composition;
  onChoose: (line: PriceLine | undefined) => void;
}

/** The classes and kinds of places with their prices; abroad the fares. Or why there are none. */
export function PriceChoices({ composition }: Props) {
  return <p>{composition.isCurrent}</p>;
}
