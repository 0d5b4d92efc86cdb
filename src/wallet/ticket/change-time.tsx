/*
 * Shows the time between the arrival of one train and the departure of the next. Where
 * isShortChange finds it too little, the icon, the wording and the data-short style change
 * together.
 */
import { t } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { minutesBetween } from '#core/time/warsaw-time';
import { Icon } from '#design/icons/icon';
import { isShortChange } from '#journey/connection/connection-facts';
import type { TrainRoute } from '../route/train-route';
import styles from './change-time.module.css';

interface Props {
  before: TrainRoute;
  next: TrainRoute;
}

/** How long there is to change trains, as they run now. */
export function ChangeTime({ before, next }: Props) {
  // Both times are needed for a difference, so a missing one leaves the whole line out.
  if (!before.to.arrival || !next.from.departure) return null;
  const minutes = minutesBetween(before.to.arrival, next.from.departure);
  const isShort = isShortChange(minutes);
  const time = formatDuration(minutes);
  return (
    <p className={styles.change} data-short={isShort}>
      <Icon name={isShort ? 'alert' : 'time'} />
      {isShort ? t('onlyForChange', { time }) : `${time} ${t('forChange')}`}
    </p>
  );
}
