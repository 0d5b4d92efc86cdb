/*
 * Draws the lines of a connection that name stations: one for the changes and one for the ends.
 * Both turn codes into names through the same hook, which reads the station directory.
 */
import { useQuery } from '#core/queries';
import { t } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { minutesBetween } from '#core/time/warsaw-time';
import { Icon } from '#design/icons/icon';
import type { Connection } from '#records/connections/connection';
import type { StationCode } from '#records/stations/station-code';
import { stationsQuestion } from '#store/station-directory';
import { otherStations } from './connection-facts';
import styles from './stations-line.module.css';

function useStationName(): (code: StationCode) => string {
  const { data: directory } = useQuery(stationsQuestion);
  // The blank means that the directory isn't there yet, the dash that it has no such station.
  return (code) => (directory ? (directory.find(code)?.name ?? '-') : '\u00a0');
}

/** Where the traveller changes, and how much time there is for it. */
export function ChangesLine({ connection: { legs } }: { connection: Connection }) {
  // The list begins with the second train, so its index points at the train before: an arrival at
  // 10:20 and a departure at 10:35 give 15 minutes.
  const nameOf = useStationName();
  return (
    <span className={styles.changes}>
      {legs.slice(1).map(({ fromStation, departure }, place) => (
        <span key={departure.epochMilliseconds}>
          <Icon name="transfer" />
          {nameOf(fromStation)},{' '}
          {formatDuration(minutesBetween(legs[place]?.arrival ?? departure, departure))}
        </span>
      ))}
    </span>
  );
}

/** Between which stations the trains run, where these aren't those that were asked for. */
export function EndsLine({ connection }: { connection: Connection }) {
  const nameOf = useStationName();
  const others = otherStations(connection);
  // Stations that were exchanged for others are told in place of the ends, with a warning.
  if (others.length > 0) {
    return (
      <span className={styles.others}>
        <Icon name="alert" />
        {t('stationChangedToMetastationWarning')}: {others.map(nameOf).join(', ')}
      </span>
    );
  }
  // Without any trains both codes are undefined, and the text is empty.
  const ends = [connection.legs.at(0)?.fromStation, connection.legs.at(-1)?.toStation];
  return <span>{ends.flatMap((code) => (code ? [nameOf(code)] : [])).join('\u00a0– ')}</span>;
}
