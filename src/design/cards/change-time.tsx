import { t } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { Icon } from '#design/icons/icon';
import { isShortChange } from '#records/connections/connection';
import styles from './change-time.module.css';

/** How long there is to change trains, and whether one has to hurry. A late train may leave no time at all. */
export function ChangeTime({ minutes }: { minutes: number }) {
  if (!isShortChange(minutes)) {
    return (
      <p className={styles.change}>
        <Icon name="time" />
        <span>
          <b>{formatDuration(minutes)}</b> {t('forChange')}
        </span>
      </p>
    );
  }
  return (
    <p className={`${styles.change} ${styles.short}`}>
      <Icon name="alert" />
      {minutes > 0 ? t('transferTimeShort', { duration: formatDuration(minutes) }) : t('transferMaybeMissed')}
    </p>
  );
}
