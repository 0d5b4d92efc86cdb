import { openRoom } from '#core/navigation/rooms';
import type { SeatPreference } from '#travel/travel';
import type { SeatsWanted } from './seat-choice';

/** Has the traveller pick seats on the map of a train. Whoever would rather fill in a wish answers that. */
export async function chooseSeats(
  wanted: SeatsWanted,
): Promise<readonly SeatPreference[] | 'wish' | undefined> {
  return openRoom('SeatMapScreen', wanted);
}
