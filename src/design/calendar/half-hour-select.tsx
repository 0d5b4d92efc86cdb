import { formatHourMinute, timeOnDay } from '#core/time/warsaw-time';
import { SelectBox } from '#design/fields/select-box';
import { halfHoursOf } from './date-choice';
import styles from './half-hour-select.module.css';

interface Props {
  label: string;
  day: Temporal.PlainDate;
  /** As in "10:30". */
  value: string;
  onChange: (time: string) => void;
}

export function HalfHourSelect({ label, day, value, onChange }: Props) {
  // On the night in which the clocks are put forward, the chosen time may be one that they skip.
  const shown = formatHourMinute(timeOnDay(day, value));
  return (
    <div className={styles.field}>
      <span aria-hidden="true">{label}</span>
      <SelectBox label={label} value={shown} onChange={onChange}>
        {halfHoursOf(day).map((time) => (
          <option key={time}>{time}</option>
        ))}
      </SelectBox>
    </div>
  );
}
