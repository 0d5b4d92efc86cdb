import { Fragment } from 'react';
import { formatDuration } from '#core/time/duration';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { ChangeTime } from '#design/cards/change-time';
import { Train } from '#journey/connection/train-line';
import type { Connection } from '#records/connections/connection';
import type { StationCode } from '#records/stations/station-code';
import { useStationName } from '#store/use-station-name';
import { changeMinutes } from '#travel/texts/connection-facts';
import styles from './route-rows.module.css';

/** Every train of a connection with its stations, and the changes between them. */
export function RouteRows({ connection }: { connection: Connection }) {
  const changes = changeMinutes(connection);
  return (
    <ol className={styles.route}>
      {connection.legs.map((leg, place) => {
        const change = changes[place - 1];
        return (
          <Fragment key={leg.departure.epochMilliseconds}>
            {change !== undefined && (
              <li className={styles.change}>
                <ChangeTime minutes={change} />
              </li>
            )}
            <StopRow time={leg.departure} station={leg.fromStation} />
            <li className={styles.ride}>
              <Train leg={leg} /> {leg.trainName} <span>{formatDuration(leg.durationMinutes)}</span>
            </li>
            <StopRow time={leg.arrival} station={leg.toStation} />
          </Fragment>
        );
      })}
    </ol>
  );
}

function StopRow({ time, station }: { time: VxcDateTime; station: StationCode }) {
  const nameOf = useStationName();
  return (
    <li className={styles.stop}>
      <time>{formatHourMinute(time)}</time> {nameOf(station)}
    </li>
  );
}
