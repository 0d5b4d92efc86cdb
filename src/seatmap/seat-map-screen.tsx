import type { Answer } from '#core/navigation/screens';
import type { ConnectionLeg } from '#records/connections/connection';
import type { SeatPreference } from '#travel/travel';

interface Props {
  leg: ConnectionLeg;
  travelClass: number;
  /** How many travellers take a seat of their own. */
  seats: number;
  /** How many of them may bring a bicycle. */
  bicycles: number;
  /** The seats that were picked before. */
  picked: readonly SeatPreference[];
  answer: Answer<readonly SeatPreference[]>;
}

/** The train as it runs, on which travellers tap their seats. */
export function SeatMapScreen(_: Props) {
  return null;
}
