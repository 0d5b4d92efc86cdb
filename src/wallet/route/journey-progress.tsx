/*
 * A switch that starts folded and mounts the stops of a way only once it is unfolded, so nothing
 * is asked here about the trains before somebody wants to see them.
 */
import { useState } from 'react';
import { t } from '#core/texts/translations';
import { ExpandSwitch } from '#design/choices/expand-switch';
import type { TicketWay } from '#tickets/ticket-ways';
import styles from './journey-progress.module.css';
import { JourneyStops } from './journey-stops';
import { useTrainRoutes } from './train-route';

/** Unfolds the stops of a journey with their real times, and how far the train is. */
export function JourneyProgress({ way }: { way: TicketWay }) {
  const [isExpanded, expand] = useState(false);
  return (
    <section className={styles.progress}>
      <ExpandSwitch isExpanded={isExpanded} onChange={expand}>
        <span className={styles.title}>{t('showRoute')}</span>
      </ExpandSwitch>
      {isExpanded && <Stops way={way} />}
    </section>
  );
}

/**
 * Kept apart from JourneyProgress because a hook can't be called on a condition: useTrainRoutes
 * asks, and repeats its questions, only while this is mounted.
 */
function Stops({ way }: { way: TicketWay }) {
  return <JourneyStops way={way} routes={useTrainRoutes(way)} />;
}
