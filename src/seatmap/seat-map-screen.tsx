import type { Answer } from '#core/navigation/screens';
import type { SeatPreference } from '#travel/travel';
import type { SeatsWanted } from './seat-choice';

interface Props extends SeatsWanted {
  answer: Answer<readonly SeatPreference[] | 'wish'>;
}

/** The train as it runs, on which travellers tap their seats. */
export function SeatMapScreen(_: Props) {
  return null;
}
