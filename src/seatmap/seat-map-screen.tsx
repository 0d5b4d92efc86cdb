/*
 * Loads a train and lets the traveller choose seats on it, with the footer for the chosen ones.
 * The screen ends through answer: with the seats, with "wish" for choosing without a map, or with
 * "nothing" on leaving. The choice itself lives in a store from outside, which the map and the
 * footer share. Until there is a carriage to begin with, withoutMap fills the place of the map.
 */
import { useRef, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { useQuery } from '#core/queries';
import { t, translatePlural } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { bringIntoView } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import type { SeatPreference } from '#travel/travel';
import { ChosenSeats } from './choice/chosen-seats';
import { confirmLeaving } from './choice/confirm-leaving';
import type { SeatChoiceStore, SeatsWanted } from './choice/seat-choice';
import { seatMapSource } from './data/seat-map-source';
import styles from './seat-map-screen.module.css';
import { TrainHeader } from './train-header';
import { TrainMap } from './train-map/train-map';
import { firstInView } from './train-map/travel-classes';

interface Props extends SeatsWanted {
  choice: SeatChoiceStore;
  /** Whoever has said that nothing shall change answers that, so that nobody asks again. */
  answer: Answer<readonly SeatPreference[] | 'wish' | 'nothing'>;
}

/** The train as it runs, on which travellers tap their seats. Open it by `chooseSeats`. */
export function SeatMapScreen({ answer, choice, ...wanted }: Props) {
  const { leg, kind, held } = wanted;
  // Made once, so that the source stays the same through all renders; a later change of these
  // props has no effect on it.
  const [source] = useState(() => seatMapSource(leg, kind, held));
  const { data: train, error, refetch } = useQuery(source.train);
  // Undefined both while the train is loading and when no carriage suits; withoutMap tells the two
  // apart by whether there is a train.
  const start = train && firstInView(train, wanted, choice.getState().seats);
  const map = useRef<HTMLDivElement>(null);

  const leave = async () => {
    // Closing the page answers only after this is confirmed, otherwise the screen stays open with
    // its choice.
    if (await confirmLeaving(choice.getState())) answer('nothing');
  };
  const wishInstead = (
    <Button variant="quiet" onPress={() => answer('wish')}>
      {t('selectSeatType')}
    </Button>
  );
  // The order matters: a loaded train without a start means that no carriage suits, and only
  // without a train does it come down to loading or failure.
  const withoutMap = () => {
    if (train) {
      return (
        <EmptyState icon="seat" text={t('grmNoCarriage')} role="alert">
          {wishInstead}
        </EmptyState>
      );
    }
    if (!error) return <Loading />;
    return (
      <ErrorState error={error} onRetry={refetch}>
        {wishInstead}
      </ErrorState>
    );
  };
  return (
    <Page
      title={translatePlural('wishTitle.seats', wanted.seats)}
      onClose={leave}
      footer={
        start !== undefined && (
          <ChosenSeats
            choice={choice}
            wanted={wanted}
            onSelect={answer}
            onMissing={() => map.current && bringIntoView(map.current)}
          />
        )
      }
    >
      <TrainHeader leg={leg} />
      {train && start !== undefined ? (
        <div ref={map} className={styles.map} tabIndex={-1}>
          <TrainMap
            source={source}
            train={train}
            start={start}
            choice={choice}
            wanted={wanted}
            wishInstead={wishInstead}
          />
        </div>
      ) : (
        withoutMap()
      )}
    </Page>
  );
}
