/*
 * Shows one carriage and keeps the traveller's choice in step with it. A query fetches the drawing
 * and renews it; from its places come the free seats of the wanted class, their count for the
 * label, and the chosen seats that are no longer among them. Those are dropped from the shared
 * choice store, which renders this again with what is left. A tap goes to tapPlace, which gets the
 * same store.
 */
import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { useQuery } from '#core/queries';
import { translatePlural } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { ErrorState } from '#design/feedback/error-state';
import { MessageBox } from '#design/feedback/message-box';
import { CarriageMap } from './carriage/carriage-map';
import type { DrawnPlace, MappedTrain, SeatMapSource } from './data/seat-map-source';
import { DrivingDirection } from './driving-direction';
import { dropGoneSeats } from './gone-seats';
import type { SeatChoiceStore, SeatsWanted } from './seat-choice';
import { tapPlace } from './tap-place';
import { classRemark, isSeatInClass } from './travel-classes';
import { WishInstead } from './wish-instead';

/** Others are choosing, too: after so many milliseconds one sees what they have taken. */
const renewal = 30_000;

interface Props {
  source: SeatMapSource;
  train: MappedTrain;
  carriage: number;
  choice: SeatChoiceStore;
  wanted: SeatsWanted;
  onWish: () => void;
}

/** The carriage whose places one taps. */
export function CarriageInView({ source, train, carriage, choice, wanted, onWish }: Props) {
  const { travelClass } = wanted;
  const { seats } = useStore(choice);
  // With a staleTime of 0 a drawing kept from before is shown at once but fetched again on
  // mounting.
  const question = { ...source.carriage(train, carriage), staleTime: 0, refetchInterval: renewal };
  const { data: drawn, error, refetch, isFetchedAfterMount } = useQuery(question);

  const isInClass = ({ number }: DrawnPlace) => isSeatInClass(train, carriage, number, travelClass);
  const free = drawn?.places.filter((place) => place.isFree && isInClass(place)) ?? [];
  const label = translatePlural('grmFreeSeats.seats', free.length, { carriage });
  // The choice may hold seats of other carriages. They are left alone here and in drop.
  const here = seats.filter((seat) => seat.carriage === carriage).map(({ seat }) => seat);

  // An answer from an earlier visit may be older than the choice.
  const gone = isFetchedAfterMount ? here.filter((seat) => !free.some(({ number }) => number === seat)) : [];
  const drop = useEffectEvent(() =>
    dropGoneSeats(choice, (seat) => seat.carriage === carriage && gone.includes(seat.seat)),
  );
  // Without a drawing free is empty, and each chosen seat here would seem gone. So nothing is
  // dropped until there is one.
  const hasGone = drawn && gone.length > 0;
  // Runs when hasGone turns true, not with each renewal. Dropping the seats makes it false again,
  // so a later loss is noticed anew.
  useEffect(() => {
    if (hasGone) drop();
  }, [hasGone]);

  const tellCarriage = useEffectEvent(() => announce(label));
  // The number of the carriage once it is drawn, else undefined. For carriage 5 it goes from
  // undefined to 5 and is announced once; renewals leave it at 5 and stay silent.
  const loaded = drawn && carriage;
  useEffect(() => {
    if (loaded !== undefined) tellCarriage();
  }, [loaded]);

  // If only a renewal fails, the last drawing stays on the screen.
  if (!drawn && error) {
    return (
      <ErrorState error={error} onRetry={refetch}>
        <WishInstead onPress={onWish} />
      </ErrorState>
    );
  }
  const remark = classRemark(train, carriage, travelClass);
  return (
    <>
      <CarriageMap
        number={carriage}
        carriage={drawn}
        label={label}
        isInClass={isInClass}
        chosen={here}
        onPress={(place) => tapPlace(choice, carriage, place, wanted)}
      >
        <DrivingDirection train={train} />
      </CarriageMap>
      {remark && <MessageBox level="information" text={remark} />}
    </>
  );
}
