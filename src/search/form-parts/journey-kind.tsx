import { useId } from 'react';
import { t } from '#core/texts/translations';
import covering from '#design/fields/covering-input.module.css';
import styles from './journey-kind.module.css';

interface Props {
  isReturn: boolean;
  onChange: (isReturn: boolean) => void;
}

/** One way, or there and back. */
export function JourneyKind({ isReturn, onChange }: Props) {
  // The forms of the screens below are still there, and keep their own choice.
  const name = useId();
  const draw = (value: boolean) => (
    <label>
      <input
        className={covering.input}
        type="radio"
        name={name}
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
