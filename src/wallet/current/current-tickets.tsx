import { Suspense, useLayoutEffect, useState } from 'react';
import { roomWithTexts } from '#core/navigation/room';
import { currentWalletUserId, useSession } from '#core/session/session-store';
import styles from './current-tickets.module.css';
import { hasTrainSoon } from './noted-times';

const TrainCards = roomWithTexts('TrainCards', () => import('./train-cards'));

/** What the traveller has chosen. It outlives the form, which is drawn anew whenever one comes back to it from another place. */
let wasFolded: boolean | undefined;

/** On a small phone an unfolded card would leave room for no more than the stations of the form. */
const isLow = () => matchMedia('(height < 700px)').matches;

/** On the search form, a card for each train that is still to be ridden soon. */
export function CurrentTickets() {
  const hasTrain = useTrainSoon();
  const [isFolded, setIsFolded] = useState(() => wasFolded ?? isLow());
  const fold = (folds: boolean) => {
    wasFolded = folds;
    setIsFolded(folds);
  };
  if (!hasTrain) return null;
  return (
    <div className={styles.place} data-folded={isFolded}>
      <Suspense fallback={<div className={styles.card} />}>
        <TrainCards isFolded={isFolded} onFold={fold} />
      </Suspense>
    </div>
  );
}

/**
 * Whether there is a train to show. It is found out each time when the form or the app comes into view, and stays as it is from
 * then on: so the form never moves under the thumb of somebody who is about to touch it.
 */
function useTrainSoon(): boolean {
  const userId = useSession(currentWalletUserId);
  const [shown, setShown] = useState(() => ({ userId, hasTrain: hasTrainSoon() }));
  useLayoutEffect(() => {
    const look = () => setShown({ userId, hasTrain: hasTrainSoon() });
    look();
    document.addEventListener('visibilitychange', look);
    return () => document.removeEventListener('visibilitychange', look);
  }, [userId]);
  return shown.userId === userId && shown.hasTrain;
}
