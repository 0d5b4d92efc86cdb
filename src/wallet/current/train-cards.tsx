/*
 * Shows the coming trains as a strip of cards to swipe through, under a header that names the one
 * in view. The position of the strip decides which train that is: the arrows merely scroll, and
 * the scrolling then sets the state. Folded, the header remains alone and tells the time as well
 * as the day.
 */
import { useEffect, useRef, useState } from 'react';
import { fetchAhead } from '#core/navigation/rooms';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatHourMinute } from '#core/time/warsaw-time';
import { TrainName } from '#design/cards/train-name';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { announce } from '#design/feedback/announce';
import { showWhole } from '#design/frame/bring-into-view';
import { IconButton } from '#design/icons/icon-button';
import { VisuallyHidden } from '#design/visually-hidden';
import { type ComingTrain, comingTrains } from '#tickets/coming-trains';
import { useUpcomingPurchases } from '#tickets/stored-purchases';
import place from './current-tickets.module.css';
import { departureDay, isUnderWay } from './departure-day';
import { TrainCard } from './train-card';
import styles from './train-cards.module.css';

interface Props {
  isFolded: boolean;
  /**
   * Called with true to fold. The switch in the header reports unfolding, so its value is turned
   * round before it gets here.
   */
  onFold: (folds: boolean) => void;
}

/** The trains that are still to be ridden, one in view at a time. */
export function TrainCards({ isFolded, onFold }: Props) {
  const { data: purchases, isPending } = useUpcomingPurchases();
  // The current minute is passed in, so the list is worked out anew as time goes on and may become
  // shorter while it is shown.
  const trains = comingTrains(purchases ?? [], useCurrentMinute());
  const strip = useRef<HTMLOListElement>(null);
  const [turned, setTurned] = useState(0);
  // A tap on a card leads to this screen, so it is fetched once as soon as the cards appear. With
  // void the effect returns nothing, as React would take a returned value for a clean-up function.
  useEffect(() => void fetchAhead('TicketScreen'), []);

  // The list may have shrunk since the last turn: with the third card in view (2) and two trains
  // left, min(2, 1) gives the second. An empty list gives −1, which finds no train.
  const inView = Math.min(turned, trains.length - 1);
  const train = trains[inView];
  // While the purchases are loading, an empty card holds the place; afterwards nothing is drawn
  // without a train. The hooks all stand above this return and must stay there.
  if (!train) return isPending && <div className={place.card} />;

  // It does not set the state itself. Scrolling the card into view fires the strip's handler,
  // which divides the offset by the width: 640 / 320 makes card 2, counted from 0.
  const turn = (target: number) => {
    const next = trains[target];
    // The children of the strip stand in the order of the trains, so one index serves for both.
    // Anything but a card inside the list would shift it.
    const page = strip.current?.children[target];
    if (!next || !page) return;
    showWhole(page);
    // The move is only visible, so it is also spoken, with the title and the time of the train
    // moved to.
    announce(`${titleOf(next)} ${dayAndTime(next)}`);
  };
  return (
    <section className={place.card} aria-label={t('sCurrentTickets')}>
      <header className={styles.header}>
        <h2>
          <VisuallyHidden>{titleOf(train)}</VisuallyHidden>{' '}
          {isFolded ? dayAndTime(train) : departureDay(train.departure)},{' '}
          <b>
            <TrainName section={train.section} />
          </b>
        </h2>
        {trains.length > 1 && !isFolded && (
          <>
            <IconButton
              icon="left"
              label={t('sPreviousTicket')}
              isDisabled={inView === 0}
              onPress={() => turn(inView - 1)}
            />
            <IconButton
              icon="right"
              label={t('sNextTicket')}
              isDisabled={inView === trains.length - 1}
              onPress={() => turn(inView + 1)}
            />
          </>
        )}
        <ExpandSwitch
          isExpanded={!isFolded}
          label={t('sCurrentTickets')}
          onChange={(unfolds) => onFold(!unfolds)}
        />
      </header>
      {!isFolded && (
        <ol
          ref={strip}
          className={styles.strip}
          onScroll={({ currentTarget: { scrollLeft, clientWidth } }) => {
            // It has no width while a screen lies above the form.
            if (clientWidth > 0) setTurned(Math.round(scrollLeft / clientWidth));
          }}
        >
          {trains.map((train, place) => (
            <TrainCard key={train.key} train={train} isInView={place === inView} />
          ))}
        </ol>
      )}
    </section>
  );
}

function titleOf({ departure }: ComingTrain): string {
  return t(isUnderWay(departure) ? 'yourCurrentTicket' : 'yourNextTicket');
}

/** When it leaves, as far as that still matters. */
function dayAndTime({ departure }: ComingTrain): string {
  // A train under way is just "Now"; one still to come gets its time too, as in "Tomorrow, 00:30".
  const day = departureDay(departure);
  return isUnderWay(departure) ? day : `${day}, ${formatHourMinute(departure)}`;
}
