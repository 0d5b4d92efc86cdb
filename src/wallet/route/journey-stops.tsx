/*
 * Draws a whole way as one list: the stops of each train, a change between two trains, and below
 * it a remark on how far the times can be relied on. Routes and the sections of the ticket are
 * matched by their place alone, so both must come in the same order. Each route is turned into
 * stop times, and these together with the current minute give the number of stops passed. That one
 * number decides which stops are marked as passed and where the train itself is drawn.
 */
import { Fragment } from 'react';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatDuration } from '#core/time/duration';
import { formatHourMinute } from '#core/time/warsaw-time';
import { TrainBadge } from '#design/cards/train-badge';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import type { TicketSection } from '#records/tickets/ticket-section';
import type { TrainStop } from '#records/tickets/train-stop';
import type { TicketWay } from '#tickets/ticket-ways';
import { knownAtText } from '#wallet/trains/day-text';
import styles from './journey-stops.module.css';
import { reachedStops, type StopTime, stopTimes } from './progress';
import { TrainChange } from './train-change';
import type { TrainRoute } from './train-route';

interface Props {
  way: TicketWay;
  /** Those of its trains. */
  routes: readonly TrainRoute[];
}

/** The stops of a journey with their real times, how far the train is, and the time for each change. */
export function JourneyStops({ way, routes }: Props) {
  return (
    <>
      {routes.every(({ isUnheard }) => isUnheard) && (
        <p className={styles.remark}>{t('requestingRouteDetails')}</p>
      )}
      <ol className={styles.way}>
        {routes.map((route, place) => {
          // Undefined for the first train, so a way with three trains gets two changes.
          const before = routes[place - 1];
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: the trains of a ticket stay in their order
            <Fragment key={place}>
              {before && (
                <li className={styles.change}>
                  <TrainChange before={before} next={route} />
                </li>
              )}
              <Stops
                route={route}
                train={way[place]}
                isFirst={place === 0}
                isLast={place === way.length - 1}
              />
            </Fragment>
          );
        })}
      </ol>
      <p className={styles.remark}>{remarkOn(routes)}</p>
    </>
  );
}

/** How far the times can be relied on. */
function remarkOn(routes: readonly TrainRoute[]): string {
  // One train with nothing but its plan is enough to put this remark on the whole way. Otherwise
  // the first route that has a knownAt gives the time, even if another one was heard of at a
  // different moment. An awaited route has none, so it doesn't bring up the remark on former
  // times.
  if (routes.some(({ times }) => times === 'planned')) return t('onlyPlannedTimes');
  const knownAt = routes.find((route) => route.knownAt)?.knownAt;
  return knownAt ? t('formerTimes', { time: knownAtText(knownAt) }) : t('approximateDelayTime');
}

interface StopsProps {
  route: TrainRoute;
  /**
   * Where it is undefined, the stops are still drawn, just without the badge and number of the
   * train.
   */
  train: TicketSection | undefined;
  isFirst: boolean;
  isLast: boolean;
}

function Stops({ route, train, isFirst, isLast }: StopsProps) {
  const stops = stopTimes(route);
  // The number of stops passed is also the place of the next one. With 2 of 5 reached, places 0
  // and 1 are marked and the train is drawn before place 2. With none or all 5 reached it isn't
  // drawn at all.
  const reached = reachedStops(route, stops, useCurrentMinute());
  return stops.map((time, place) => {
    const { stop } = time;
    const mark = `${styles.stop} ${place < reached ? styles.passed : ''}`;
    const isBoarding = place === 0;
    // The ends of a route are the traveller's own stops. On a way with two trains, the last stop
    // of the first is told as a change and that of the second as the target, while the start is
    // told for the first train only.
    const isAlighting = place === stops.length - 1;
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: a train can stop twice at a station
      <Fragment key={place}>
        {place > 0 && place === reached && <Here delay={time.delay} />}
        {isBoarding || isAlighting ? (
          <li className={`${mark} ${styles.own}`}>
            <Times {...time} />
            <VisuallyHidden>
              {isBoarding && isFirst && t('yourStartStation')}
              {isAlighting && t(isLast ? 'yourTargetStation' : 'changeAtStation')}
            </VisuallyHidden>
            <b>{stop.stationName}</b>
            <p>
              <Platform stop={stop} />
              {isBoarding && train && (
                <span>
                  <TrainBadge category={train.trainCategory} /> {train.trainNo || ''}
                </span>
              )}
            </p>
          </li>
        ) : (
          <li className={mark}>
            <Times {...time} />
            <span>{stop.stationName}</span>
          </li>
        )}
      </Fragment>
    );
  });
}

/**
 * A delay of 0 stands for a punctual train as well as for a missing time, and hides the real one.
 * With 5, the real time is marked as late and the delay is also put into words for screen readers;
 * with -1, it is marked as early without any words.
 */
function Times({ planned, real, delay }: StopTime) {
  return (
    <>
      {planned && <time>{formatHourMinute(planned)}</time>}
      {real && delay !== 0 && (
        <time className={delay > 0 ? styles.late : styles.early}>{formatHourMinute(real)}</time>
      )}
      {delay > 0 && <VisuallyHidden>{delayText(delay)}</VisuallyHidden>}
    </>
  );
}

function Platform({ stop: { platform, track } }: { stop: TrainStop }) {
  // Both must be known: if either is empty, the span stays empty too.
  return <span>{platform && track && `${t('platform')} ${platform}, ${t('track', { track })}`}</span>;
}

/** Where the train is now, and how late it comes to the next stop. */
function Here({ delay }: { delay: number }) {
  // A train that comes early, with a delay below 0, is told to be on time here.
  return (
    <li className={`${styles.stop} ${styles.here} ${delay > 0 ? styles.late : ''}`}>
      <Icon name="train" />
      <strong>{delay > 0 ? delayText(delay) : t('trainOnTime')}</strong>
    </li>
  );
}

function delayText(minutes: number): string {
  return t('trainLate', { duration: formatDuration(minutes) });
}
