import { createStore } from 'zustand';
import { fetchRoom, openRoom } from '#core/navigation/rooms';
import { useNavigation } from '#core/navigation/screens';
import { queryClient } from '#core/queries';
import { type MappedTrain, seatMapSource } from '#seatmap/data/seat-map-source';
import { askAhead } from '#seatmap/train-map/ask-ahead';
import { firstInView } from '#seatmap/train-map/travel-classes';
import type { SeatPreference } from '#travel/travel';
import { confirmLeaving } from './confirm-leaving';
import { choiceOf, type SeatsWanted } from './seat-choice';

interface Wanted extends SeatsWanted {
  /** The seats that were picked before. */
  readonly picked: readonly SeatPreference[];
}

/** Has all that the map needs fetched ahead, except for the drawing of a carriage, which must be new. */
export function prepareSeatMap({ leg, kind }: Pick<SeatsWanted, 'leg' | 'kind'>): void {
  void fetchRoom('SeatMapScreen');
  void queryClient.prefetchQuery(seatMapSource(leg, kind).train);
}

/** Has the gateway draw the carriage with which the map begins. */
async function askForFirstCarriage(wanted: SeatsWanted, picked: readonly SeatPreference[]): Promise<void> {
  const source = seatMapSource(wanted.leg, wanted.kind, wanted.held);
  const train = queryClient.getQueryData<MappedTrain>(source.train.queryKey);
  const first = train && firstInView(train, wanted, picked);
  if (train && first !== undefined) await askAhead(source.carriage(train, first));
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
  /** Leaving changes nothing, but seats that somebody else has got meanwhile are gone all the same. */
  const unchanged = () => {
    const { before } = choice.getState();
    return before.length < picked.length ? before : undefined;
  };
  const screenInView = () => useNavigation.getState().screens.at(-1);
  const opener = screenInView();
  await askForFirstCarriage(wanted, picked);
  for (;;) {
    const answer = await openRoom('SeatMapScreen', { ...wanted, choice });
    if (answer === 'nothing') return unchanged();
    if (answer) return answer;
    // The back gesture has closed the map at once, and may have led further than that.
    if (screenInView() !== opener || (await confirmLeaving(choice.getState()))) return unchanged();
  }
}
