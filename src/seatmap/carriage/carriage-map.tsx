import type { DrawnCarriage, DrawnPlace } from '#seatmap/data/seat-map-source';

interface Props {
  carriage: DrawnCarriage;
  /** Such as "Carriage 5, 12 seats free". */
  label: string;
  /** Whether a place is of the class that the traveller has chosen, as far as one knows. */
  isInClass: (place: DrawnPlace) => boolean;
  /** The numbers of the chosen seats. */
  chosen: readonly number[];
  onPress: (place: DrawnPlace) => void;
}

/** One carriage, lying along the screen: the operator's drawing as a mere picture, and over it the places that one taps. */
export function CarriageMap(_: Props) {
  return null;
}
