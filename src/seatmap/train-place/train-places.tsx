/*
 * Lays out the places for a whole connection: a title, the usual wishes if there are any, and one
 * TrainPlace for each leg. With one train all of it forms a single section; with several, the
 * wishes get a section of their own before the trains. The index of a leg ties things together: it
 * finds the train's preferences, ends the id of its element and goes back to the parent with each
 * choice.
 */
import type { ReactNode } from 'react';
import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { TrainBadge } from '#design/cards/train-badge';
import { MessageBox } from '#design/feedback/message-box';
import type { Connection, ConnectionLeg } from '#records/connections/connection';
import type { Ticket } from '#records/tickets/ticket';
import { placeKindCodes } from '#records/trains/place';
import type { SeatMap } from '#seatmap/seat-map-of';
import { useStationName } from '#store/use-station-name';
import { bikesOnMap } from '#travel/composition/bikes';
import type { Journey } from '#travel/journey';
import { placeKindOn } from '#travel/seats/compartments';
import { sharesNeededPlaces } from '#travel/seats/train-seats';
import type { SeatPreference, Travel } from '#travel/travel';
import { TrainPlace } from './train-place';
import styles from './train-places.module.css';

interface Props {
  /** Each train has it too, with its place in the connection. */
  id: string;
  journey: Journey;
  travel: Travel;
  /** The tickets that are given back for this journey. */
  exchanged: readonly Ticket[];
  connection: Connection;
  map: SeatMap;
  /** The usual wishes, for the whole way. */
  wishes?: ReactNode;
  isWishTold?: boolean | undefined;
  /**
   * Here train is the index of the leg in the connection, not the number that travellers know.
   */
  onChoose: (train: number, seats: readonly SeatPreference[]) => void;
}

/** Where the travellers sit or lie: on the whole way, and on each of several trains. */
export function TrainPlaces({
  id,
  journey,
  travel,
  exchanged,
  connection,
  map,
  wishes,
  isWishTold,
  onChoose,
}: Props) {
  const [first, ...others] = connection.legs;
  const isOnlyTrain = others.length === 0;
  // Asking the first leg is enough, as the title that depends on it is used only where no other
  // leg follows.
  const isSeat = first && placeKindOn(first, travel.priceLine) === placeKindCodes.seat;
  const onlyTitle = isSeat ? 'whereToSit' : 'whereToLie';
  // The status element is there even without a message, since screen readers announce text that
  // comes into an existing live region more reliably. It is placed once: beside the wishes where
  // they stand apart, otherwise below the title of the trains.
  const note = (
    <div role="status">
      {sharesNeededPlaces(travel) && <MessageBox level="information" text={t('othersSitNearby')} />}
    </div>
  );
  // Two trains with wishes give two sections; one train with wishes, or two without, give one.
  const areWishesApart = !isOnlyTrain && wishes !== undefined;
  // With the id "places" the second train gets "places-1". Its tabIndex of -1 lets code put the
  // focus there without adding a stop for the Tab key. Departures serve as keys, so no two legs
  // may leave at the same moment.
  const trains = (
    <section className={styles.trains} aria-labelledby={id}>
      <h2 id={id}>{t(isOnlyTrain ? onlyTitle : 'placesOnTrains')}</h2>
      {isOnlyTrain && wishes}
      {!areWishesApart && note}
      {connection.legs.map((leg, train) => (
        <div key={leg.departure.epochMilliseconds} id={`${id}-${train}`} tabIndex={-1}>
          {!isOnlyTrain && <TrainName leg={leg} />}
          <TrainPlace
            travel={travel}
            exchanged={exchanged}
            leg={leg}
            train={train}
            map={map}
            bicycles={bikesOnMap(journey, travel)}
            isWishTold={isWishTold}
            onChoose={(seats) => onChoose(train, seats)}
          />
        </div>
      ))}
    </section>
  );
  if (!areWishesApart) return trains;
  return (
    <>
      <section className={styles.trains} aria-labelledby={`${id}-wish`}>
        <h2 id={`${id}-wish`}>{t('whereToSit')}</h2>
        {wishes}
        {note}
      </section>
      {trains}
    </>
  );
}

/**
 * Used only where there are several trains to tell apart. A train number that is missing or 0 is
 * left out rather than shown.
 */
function TrainName({ leg }: { leg: ConnectionLeg }) {
  const nameOf = useStationName();
  return (
    <h3>
      <TrainBadge category={leg.category} /> {leg.trainNumber || ''}{' '}
      <span>{fromTo(nameOf(leg.fromStation), nameOf(leg.toStation))}</span>
    </h3>
  );
}
