/*
 * Sums up a connection in single lines: where one changes and for how long, between which stations
 * it runs, and which stations differ from those asked for. Each line takes the connection alone
 * and turns station codes into names through useStationName.
 */
import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { Icon } from '#design/icons/icon';
import { type Connection, innerLegs } from '#records/connections/connection';
import { useStationName } from '#store/use-station-name';
import { changeMinutes, otherStations } from '#travel/texts/connection-facts';
import styles from './stations-line.module.css';

/** Where the traveller changes, and how much time there is for it. */
export function ChangesLine({ connection }: { connection: Connection }) {
  const nameOf = useStationName();
  // Read by the same index as innerLegs below, so both must keep one entry for each change, in the
  // order of travel.
  const minutes = changeMinutes(connection);
  return (
    <span className={styles.changes}>
      {innerLegs(connection).map(({ fromStation, departure }, place) => (
        <span key={departure.epochMilliseconds}>
          <Icon name="transfer" />
          {nameOf(fromStation)}, {formatDuration(minutes[place] ?? 0)}
        </span>
      ))}
    </span>
  );
}

/** Between which stations the trains run. */
export function EndsLine({ connection: { legs } }: { connection: Connection }) {
  const nameOf = useStationName();
  // With a single train both ends come from the same leg. Without any, both are undefined and are
  // left out below.
  const ends = [legs.at(0)?.fromStation, legs.at(-1)?.toStation];
  return <span>{fromTo(...ends.flatMap((code) => (code ? [nameOf(code)] : [])))}</span>;
}

/** Names the stations that aren't those that were asked for. */
export function OtherStationsLine({ connection }: { connection: Connection }) {
  const nameOf = useStationName();
  return (
    <span className={styles.others}>
      <Icon name="alert" />
      {t('stationChangedToMetastationWarning')}: {otherStations(connection).map(nameOf).join(', ')}
    </span>
  );
}
