import type { Composition } from './composition';

interface Props {
  composition: Composition;
  /** What was wanted last, where not every train has it though it is needed in all of them. */
  missing: number | undefined;
  onMissing: (placeType: number | undefined) => void;
}

/** Where the travellers would like to sit, on the whole way. */
export function SeatWish({ missing }: Props) {
  return <p>{missing}</p>;
}
