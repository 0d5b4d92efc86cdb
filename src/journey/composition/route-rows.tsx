/*
 * Lays out a connection as one list: for each train the departure, the ride and the arrival, with
 * the time for the change before each train but the first. RouteRows walks the legs and pairs them
 * with the minutes from changeMinutes, while the rows below it look up fullness, services on board
 * and station names for themselves.
 */
import { Fragment } from 'react';
import { formatDuration } from '#core/time/duration';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { ChangeTime } from '#design/cards/change-time';
import { servicesOf } from '#extras/services-of';
import { TrainServices } from '#extras/train-services';
import { AvailabilityBadge } from '#journey/availability/availability-badge';
import { useFullnessOfTrain } from '#journey/availability/use-fullness';
import { Train } from '#journey/connection/train-line';
import type { Connection, ConnectionLeg } from '#records/connections/connection';
import type { StationCode } from '#records/stations/station-code';
import { commercialAttributes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { useStationName } from '#store/use-station-name';
import { changeMinutes } from '#travel/texts/connection-facts';
import styles from './route-rows.module.css';

/** Every train of a connection with its stations, and the changes between them. */
export function RouteRows({ connection }: { connection: Connection }) {
  const changes = changeMinutes(connection);
  return (
    <ol className={styles.route}>
      {connection.legs.map((leg, place) => {
        // The first entry of changes lies between the first two trains, so a train finds the
        // change before it one place back. The second train, at place 1, reads changes[0]. The
        // first reads changes[-1], which is undefined, and so gets no row for a change.
        const change = changes[place - 1];
        return (
          <Fragment key={leg.departure.epochMilliseconds}>
            {change !== undefined && (
              <li className={styles.change}>
                <ChangeTime minutes={change} />
              </li>
            )}
            <StopRow time={leg.departure} station={leg.fromStation} />
            <RideRow leg={leg} />
            <StopRow time={leg.arrival} station={leg.toStation} />
          </Fragment>
        );
      })}
    </ol>
  );
}

/** A train: how long one sits in it, how full it is, and what is on board. */
function RideRow({ leg }: { leg: ConnectionLeg }) {
  const fullness = useFullnessOfTrain(leg);
  // useRows is a hook, though it stands inside an argument: it has to run on each render, so
  // nothing may return before it.
  const services = servicesOf(leg.remarks, useRows(commercialAttributes));
  return (
    <li className={styles.ride}>
      <p>
        <Train leg={leg} /> {leg.trainName} <small>{formatDuration(leg.durationMinutes)}</small>
      </p>
      {fullness && <AvailabilityBadge level={fullness} />}
      <TrainServices services={services} />
    </li>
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
