import type { Answer } from '#core/navigation/screens';
import type { SeatPreference, Travel } from '#travel/travel';

interface Props {
  travel: Travel;
  /** The place of the train in the connection. */
  train: number;
  answer: Answer<readonly SeatPreference[]>;
}

/** What kind of place the travellers would like on one train. */
export function SeatWishScreen(_: Props) {
  return null;
}
