import { useId } from 'react';
import { translatePlural } from '#core/texts/translations';
import covering from '#design/fields/covering-input.module.css';
import { Icon } from '#design/icons/icon';
import styles from './rating-stars.module.css';

interface Props {
  /** What is rated. */
  label: string;
  /** How many stars it has, from 1 to 5; 0 where it isn't rated yet. */
  value: number;
  onChange: (value: number) => void;
}

export function RatingStars({ label, value, onChange }: Props) {
  const name = useId();
  return (
    <fieldset className={styles.rating} aria-label={label}>
      <span aria-hidden="true">{label}</span>
      {[1, 2, 3, 4, 5].map((stars) => (
        <label key={stars} data-filled={stars <= value}>
          <input
            type="radio"
            className={covering.input}
            name={name}
            checked={stars === value}
            aria-label={translatePlural('sStars.amount', stars)}
            onChange={() => onChange(stars)}
          />
          <Icon name="star" />
        </label>
      ))}
    </fieldset>
  );
}
