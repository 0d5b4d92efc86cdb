import { useState } from 'react';
import { environment } from '#core/environment';
import { t } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { ConnectionTimes } from '#design/cards/connection-times';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { Warnings } from '#design/feedback/warnings';
import { VisuallyHidden } from '#design/visually-hidden';
import { useFullness } from '#journey/availability/use-fullness';
import { ShortChangeNotice } from '#journey/connection/short-change-notice';
import { EndsLine, OtherStationsLine } from '#journey/connection/stations-line';
import { TrainLine } from '#journey/connection/train-line';
import { changesText, connectionAloud } from '#travel/texts/connection-aloud';
import { canMissChange, hasOtherStation } from '#travel/texts/connection-facts';
import type { Composition } from './composition';
import styles from './journey-summary.module.css';
import { RouteRows } from './route-rows';

/** The trains that were chosen, in short; unfolded each of them, and the changes. */
export function JourneySummary({ composition }: { composition: Composition }) {
  const { connection, price } = composition;
  const [isExpanded, setIsExpanded] = useState(false);
  // Asked before somebody unfolds the trains, so that nothing moves below them.
  useFullness(connection);
  const correlationCode = typeof price === 'object' && price.state === 'loaded' ? price.correlationCode : '';
  return (
    <section className={styles.journey}>
      <ExpandSwitch isExpanded={isExpanded} onChange={setIsExpanded}>
        <ConnectionTimes connection={connection} label={connectionAloud(connection)} />
        <b aria-hidden="true">{formatDuration(connection.durationMinutes)}</b>
        <EndsLine connection={connection} />
        {!isExpanded && (
          <span className={styles.facts}>
            <TrainLine connection={connection} />
            <span aria-hidden="true">{changesText(connection)}</span>
          </span>
        )}
        <VisuallyHidden>{t('showConnectionDetails')}</VisuallyHidden>
      </ExpandSwitch>
      {hasOtherStation(connection) && <OtherStationsLine connection={connection} />}
      {isExpanded && <RouteRows connection={connection} />}
      {isExpanded && environment.name !== 'Prod' && <small>Correlation id: {correlationCode}</small>}
      <Warnings messages={connection.legs.flatMap(({ passengerNotes }) => passengerNotes)} />
      {canMissChange(connection) && <ShortChangeNotice />}
    </section>
  );
}
