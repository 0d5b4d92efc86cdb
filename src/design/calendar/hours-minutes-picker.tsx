import { t } from '#core/texts/translations';
import styles from './hours-minutes-picker.module.css';
import { NumberWheel } from './number-wheel';

export interface HoursMinutes {
  readonly hours: number;
  readonly minutes: number;
}

interface Props {
  value: HoursMinutes;
  /** What can be chosen. A single hour is no choice, and isn't shown. */
  hours: readonly number[];
  minutes: readonly number[];
  onChange: (value: HoursMinutes) => void;
}

/** Two wheels for a duration, such as the time to change trains. */
export function HoursMinutesPicker({ value, hours, minutes, onChange }: Props) {
  return (
    <div className={styles.picker}>
      {hours.length > 1 && (
        <>
          <NumberWheel
            label={t('sHours')}
            values={hours}
            value={value.hours}
            onChange={(changed) => onChange({ ...value, hours: changed })}
          />
          {t('hoursUnit')}
          <span className={styles.colon}>:</span>
        </>
      )}
      <NumberWheel
        key={minutes.length}
        label={t('sMinutes')}
        values={minutes}
        value={value.minutes}
        onChange={(changed) => onChange({ ...value, minutes: changed })}
      />
      {t('minutesUnit')}
    </div>
  );
}
