/*
 * Draws one carriage and keeps it up to date while the traveller taps places. The question from
 * the source is asked again at intervals, and each new drawing is compared with the chosen seats,
 * so that those taken by others leave the store. Taps go to tapPlace with a function that looks
 * into the query cache. The store is the only place where the choice is kept; this component
 * subscribes to it.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { queryClient, useQuery } from '#core/queries';
import { translatePlural } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { ErrorState } from '#design/feedback/error-state';
import { CarriageMap } from '#seatmap/carriage/carriage-map';
import { dropGoneSeats, goneSeats } from '#seatmap/choice/gone-seats';
import type { SeatChoiceStore, SeatsWanted } from '#seatmap/choice/seat-choice';
import { tapPlace } from '#seatmap/choice/tap-place';
import type { DrawnCarriage, DrawnPlace, MappedTrain, SeatMapSource } from '#seatmap/data/seat-map-source';
import { CarriageRemarks } from './carriage-remarks';
import { freePlaces, isSeatInClass } from './travel-classes';

/** Others are choosing, too: after so many milliseconds one sees what they have taken. */
const renewal = 30_000;

interface Props {
  source: SeatMapSource;
  train: MappedTrain;
  carriage: number;
  choice: SeatChoiceStore;
  wanted: SeatsWanted;
  /** The way on for those whom the map can't help. */
  wishInstead: ReactNode;
}

/** The carriage whose places one taps. */
export function CarriageInView({ source, train, carriage, choice, wanted, wishInstead }: Props) {
  const { travelClass } = wanted;
  const { seats } = useStore(choice);
  const question = source.carriage(train, carriage);
  const {
    data: drawn,
    error,
    refetch,
    isFetchedAfterMount,
  } = useQuery({
    ...question,
    // A failure would be told again and again.
    refetchInterval: ({ state }) => (state.data ? renewal : false),
  });

  // What an earlier visit has left may be older than the choice.
  const newest = isFetchedAfterMount ? drawn : undefined;
  // Dropping seats changes the store and so runs this again; the second time nothing is gone, and
  // dropGoneSeats returns at once.
  useEffect(() => {
    if (newest) dropGoneSeats(choice, goneSeats(seats, train, carriage, newest, travelClass));
  }, [choice, seats, train, carriage, newest, travelClass]);

  // Also 0 while there is no drawing yet, which is why the remarks below ask for drawn before they
  // call the carriage full.
  const free = drawn ? freePlaces(train, carriage, drawn, travelClass).length : 0;
  const label = translatePlural('grmFreeSeats.seats', free, { carriage });
  // Reads the newest label without being a dependency, so a renewal that takes the count from 12
  // to 11 isn't announced.
  const tellCarriage = useEffectEvent(() => announce(label));
  // Undefined until the drawing is there, then the carriage number. The effect therefore speaks
  // once for each carriage that comes into view, and not before its count is known.
  const opened = drawn && carriage;
  useEffect(() => {
    if (opened !== undefined) tellCarriage();
  }, [opened]);

  const tap = (place: DrawnPlace) =>
    tapPlace(choice, carriage, place, wanted, () => {
      // Read when tapPlace calls it and not at render, as a renewal may have come in since the
      // tap. Without a drawing in the cache no place counts as free.
      const { places = [] } = queryClient.getQueryData<DrawnCarriage>(question.queryKey) ?? {};
      return places.some(({ number, isFree }) => isFree && number === place.number);
    });

  // A failed renewal keeps the last drawing on screen; the error shows only where there is none at
  // all.
  if (!drawn && error) {
    return (
      <ErrorState error={error} onRetry={refetch}>
        {wishInstead}
      </ErrorState>
    );
  }
  return (
    <CarriageMap
      number={carriage}
      carriage={drawn}
      label={label}
      isInClass={({ number }) => isSeatInClass(train, carriage, number, travelClass)}
      chosen={seats.filter((seat) => seat.carriage === carriage).map(({ seat }) => seat)}
      onPress={tap}
    >
      <CarriageRemarks
        train={train}
        carriage={carriage}
        travelClass={travelClass}
        full={drawn && free === 0 ? label : undefined}
      />
    </CarriageMap>
  );
}
