import { t } from '#core/texts/translations';
import covering from '#design/fields/covering-input.module.css';
import styles from './journey-kind.module.css';

interface Props {
  isReturn: boolean;
  onChange: (isReturn: boolean) => void;
}

/** One way, or there and back. */
export function JourneyKind({ isReturn, onChange }: Props) {
  const draw = (value: boolean) => (
    <label>
      <input
        className={covering.input}
        type="radio"
        name="journey-kind"
        checked={isReturn === value}
        onChange={() => onChange(value)}
      />
      {t(value ? 'returnTicket' : 'oneWayTicket')}
    </label>
  );
  return (
    <fieldset className={styles.kinds}>
      {draw(false)}
      {draw(true)}
    </fieldset>
  );
}
