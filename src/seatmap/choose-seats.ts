import { createStore } from 'zustand';
import { openRoom } from '#core/navigation/rooms';
import { useNavigation } from '#core/navigation/screens';
import type { SeatPreference } from '#travel/travel';
import { confirmLeaving } from './confirm-leaving';
import { choiceOf, type SeatsWanted } from './seat-choice';

interface Wanted extends SeatsWanted {
  /** The seats that were picked before. */
  readonly picked: readonly SeatPreference[];
}

/**
 * Has the traveller pick seats on the map of a train, and gives them, or nothing. Whoever would rather fill in a wish answers
 * that.
 */
export async function chooseSeats({
  picked,
  ...wanted
}: Wanted): Promise<readonly SeatPreference[] | 'wish' | undefined> {
  const choice = createStore(() => choiceOf(picked));
  const screenInView = () => useNavigation.getState().screens.at(-1);
  const opener = screenInView();
  for (;;) {
    const answer = await openRoom('SeatMapScreen', { ...wanted, choice });
    if (answer === 'nothing') return undefined;
    if (answer) return answer;
    // The back gesture has closed the map at once, and may have led further than that.
    if (screenInView() !== opener || (await confirmLeaving(choice.getState()))) return undefined;
  }
}
