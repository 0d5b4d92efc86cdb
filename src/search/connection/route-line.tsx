/*
 * Writes the stations of a connection as one line, with names looked up in the station directory
 * by code. Until the directory is there, the line is drawn with blanks.
 */
import { Fragment } from 'react';
import { useQuery } from '#core/queries';
import type { Connection } from '#records/connections/connection';
import { stationsQuestion } from '#store/station-directory';
import { isOtherStation } from './connection-facts';
import styles from './route-line.module.css';

/** The stations where the traveller boards, changes and arrives. One that was chosen in the place of another stands out. */
export function RouteLine({ legs }: Pick<Connection, 'legs'>) {
  const { data: directory } = useQuery(stationsQuestion);
  const starts = legs.map((leg) => [leg.departure, leg.fromStation, leg.fromMetastation] as const);
  // Each train gives its start and only the last one its end: two trains make three stations, with
  // the change named once.
  const ends = legs.slice(-1).map((leg) => [leg.arrival, leg.toStation, leg.toMetastation] as const);
  return (
    <p className={styles.route}>
      {[...starts, ...ends].map(([time, code, metastation], place) => {
        // A no-break space holds the place while the directory loads; a code it doesn't know
        // becomes a dash.
        const name = directory ? (directory.find(code)?.name ?? '-') : '\u00a0';
        return (
          <Fragment key={time.epochMilliseconds}>
            {place > 0 && '\u00a0– '}
            {isOtherStation(metastation) ? <b>{name}</b> : name}
          </Fragment>
        );
      })}
    </p>
  );
}
