/*
 * Shows the times, the train, the day and the stations of one leg. All of it comes from the leg,
 * except the station names, which a hook provides.
 */
import { fromTo } from '#core/texts/from-to';
import { formatShortDayDate } from '#core/time/date-texts';
import { formatHourMinute } from '#core/time/warsaw-time';
import { ConnectionTimes } from '#design/cards/connection-times';
import { TrainBadge } from '#design/cards/train-badge';
import type { ConnectionLeg } from '#records/connections/connection';
import { useStationName } from '#store/use-station-name';
import styles from './train-header.module.css';

/** Which train it is, and when. */
export function TrainHeader({ leg }: { leg: ConnectionLeg }) {
  // The hook gives a function, so one call of it serves both stations.
  const nameOf = useStationName();
  const { departure, arrival, fromStation, toStation, category, trainNumber } = leg;
  // The day shown is that of the departure: a train from 23:50 to 00:40 carries only the day on
  // which it sets out.
  return (
    <section className={styles.train}>
      <ConnectionTimes
        connection={leg}
        label={fromTo(formatHourMinute(departure), formatHourMinute(arrival))}
      />
      <p>
        <TrainBadge category={category} /> {trainNumber}
      </p>
      <p className={styles.way}>
        {formatShortDayDate(departure)} · {fromTo(nameOf(fromStation), nameOf(toStation))}
      </p>
    </section>
  );
}
