/*
 * Puts the strip of carriages, the carriage in view and the legend together, and holds the number
 * of the one in view. A tap on the strip calls lookInto, which asks for that carriage and then
 * changes the number that strip and carriage both follow. The chosen seats live in the store that
 * is passed in, not here.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { dropGoneSeats } from '#seatmap/choice/gone-seats';
import type { SeatChoiceStore, SeatsWanted } from '#seatmap/choice/seat-choice';
import type { MappedTrain, SeatMapSource } from '#seatmap/data/seat-map-source';
import { askAhead } from './ask-ahead';
import { CarriageInView } from './carriage-in-view';
import { Legend } from './legend';
import { TrainStrip } from './train-strip';
import { openCarriages } from './travel-classes';

interface Props {
  source: SeatMapSource;
  train: MappedTrain;
  /** The number of the carriage with which it begins. */
  start: number;
  choice: SeatChoiceStore;
  wanted: SeatsWanted;
  /** The way on for those whom the map can't help. */
  wishInstead: ReactNode;
}

/** The carriages of a train, one of them from above. */
export function TrainMap({ source, train, start, choice, wanted, wishInstead }: Props) {
  const { travelClass } = wanted;
  // The start counts for the first render only; later the view moves through lookInto alone.
  const [inView, setInView] = useState(start);
  const { seats } = useStore(choice);
  // Seats in carriages that aren't open to the travel class are handed to dropGoneSeats: with 1
  // and 3 open, a seat in 2 is among them. It runs again whenever the seats, the train or the
  // class change.
  useEffect(() => {
    const open = openCarriages(train, travelClass);
    dropGoneSeats(
      choice,
      seats.filter(({ carriage }) => !open.some(({ number }) => number === carriage)),
    );
  }, [choice, seats, train, travelClass]);
  const lookInto = async (carriage: number) => {
    // The view moves only once this is fulfilled, so the former carriage stays in view until then.
    await askAhead(source.carriage(train, carriage));
    setInView(carriage);
  };
  return (
    <>
      <TrainStrip train={train} travelClass={travelClass} inView={inView} onChoose={lookInto} />
      <CarriageInView
        source={source}
        train={train}
        carriage={inView}
        choice={choice}
        wanted={wanted}
        wishInstead={wishInstead}
      />
      <Legend train={train} />
    </>
  );
}
