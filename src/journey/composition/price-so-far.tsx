import type { Composition } from './composition';

/** What all that is chosen costs, both ways together. It stands beside the main button. */
export function PriceSoFar({ composition }: { composition: Composition }) {
  return <p>{composition.line?.price.gross}</p>;
}
