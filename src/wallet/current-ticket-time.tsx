import { t } from '#core/texts/translations';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { Icon } from '#design/icons/icon';
import styles from './current-ticket-time.module.css';
import { departureText } from './departure-text';

interface Props {
  departure: VxcDateTime | undefined;
  arrival: VxcDateTime | undefined;
}

/** Tells on a ticket's card at a glance when the journey starts and when it arrives. */
export function CurrentTicketTime({ departure, arrival }: Props) {
  if (!departure || !arrival) return null;
  return (
    <p className={styles.time}>
      <Icon name="time" />
      {departureText(departure, arrival)}
      <span className={styles.arrival}>
        {t('arrivalTimeShort')} {formatHourMinute(arrival)}
      </span>
    </p>
  );
}
