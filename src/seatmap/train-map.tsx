/*
 * Shows a strip of carriages, the places of one of them and a legend. The number of the carriage
 * in view is the only state held here: the strip changes it, and CarriageInView draws what it
 * names. The chosen seats stay in the store that the parent passes in.
 */
import { useEffect, useState } from 'react';
import { t } from '#core/texts/translations';
import { EmptyState } from '#design/feedback/empty-state';
import { CarriageInView } from './carriage-in-view';
import type { MappedTrain, SeatMapSource } from './data/seat-map-source';
import { dropGoneSeats } from './gone-seats';
import { Legend } from './legend';
import type { SeatChoiceStore, SeatsWanted } from './seat-choice';
import { TrainStrip } from './train-strip';
import { firstInView, openCarriages } from './travel-classes';
import { WishInstead } from './wish-instead';

interface Props {
  source: SeatMapSource;
  train: MappedTrain;
  choice: SeatChoiceStore;
  wanted: SeatsWanted;
  onWish: () => void;
}

/** The carriages of a train, one of them from above. */
export function TrainMap({ source, train, choice, wanted, onWish }: Props) {
  const { travelClass } = wanted;
  // Worked out on the first render only, from the seats chosen by then. After that only the strip
  // moves the view, so tapping seats doesn't make it jump.
  const [inView, setInView] = useState(() => firstInView(train, travelClass, choice.getState().seats));
  useEffect(() => {
    const open = openCarriages(train, travelClass);
    dropGoneSeats(choice, ({ carriage }) => !open.some(({ number }) => number === carriage));
  }, [choice, train, travelClass]);
  // Without a carriage to begin with there is nothing to draw, so the traveller is offered the
  // wish instead.
  if (inView === undefined) {
    return (
      <EmptyState icon="seat" text={t('grmNoCarriage')} role="alert">
        <WishInstead onPress={onWish} />
      </EmptyState>
    );
  }
  return (
    <>
      <TrainStrip train={train} travelClass={travelClass} inView={inView} onChoose={setInView} />
      <CarriageInView
        source={source}
        train={train}
        carriage={inView}
        choice={choice}
        wanted={wanted}
        onWish={onWish}
      />
      <Legend train={train} />
    </>
  );
}
