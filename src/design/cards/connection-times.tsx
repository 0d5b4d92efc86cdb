import { formatHourMinute } from '#core/time/warsaw-time';
import { type Connection, daysUnderway } from '#records/connections/connection';
import styles from './connection-times.module.css';

interface Props {
  /** A whole connection, or one train of it. */
  connection: Pick<Connection, 'departure' | 'arrival'>;
  /** Said in the place of the figures. */
  label: string;
}

/** When a connection departs and arrives, large enough to read while walking. */
export function ConnectionTimes({ connection, label }: Props) {
  const days = daysUnderway(connection);
  return (
    <span className={styles.times} role="img" aria-label={label}>
      {formatHourMinute(connection.departure)}
      <i>›</i>
      {formatHourMinute(connection.arrival)}
      {days > 0 && <sup>+{days}</sup>}
    </span>
  );
}
