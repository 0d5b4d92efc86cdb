import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import covering from '#design/fields/covering-input.module.css';
import { Icon } from '#design/icons/icon';
import { halfHoursOf, timeAhead } from './date-choice';
import { fromTimeText } from './from-time-text';
import styles from './half-hour-select.module.css';

interface Props {
  label: string;
  day: Temporal.PlainDate;
  /** As in "10:30". */
  value: string;
  /** No time before it is offered. */
  earliest: VxcDateTime;
  onChange: (time: string) => void;
}

/** Opens the phone's own list, which turns under one thumb. A time between two half hours stays until another is chosen. */
export function HalfHourSelect({ label, day, value, earliest, onChange }: Props) {
  // On the night in which the clocks are put forward, the chosen time may be one that they skip.
  const shown = formatHourMinute(timeAhead(day, value, earliest));
  const times = new Set([...halfHoursOf(day, earliest), shown]);
  return (
    <label className={styles.time}>
      <span aria-hidden="true">{fromTimeText(shown)}</span>
      <Icon name="down" />
      <select
        className={covering.input}
        aria-label={label}
        value={shown}
        onChange={(event) => onChange(event.target.value)}
      >
        {[...times].toSorted().map((time) => (
          <option key={time} value={time}>
            {time === '00:00' ? fromTimeText(time) : time}
          </option>
        ))}
      </select>
    </label>
  );
}
