import { type ReactNode, useId } from 'react';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { IconButton } from '#design/icons/icon-button';
import type { IconName } from '#design/icons/icons';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './counter.module.css';

interface Props {
  label: ReactNode;
  /** Why it rests, or what else is worth knowing. */
  remark?: string | undefined;
  icon?: IconName;
  value: number;
  /** How a screen reader says the value: "2 adults". */
  spokenValue: string;
  min?: number;
  max: number;
  onChange: (value: number) => void;
  /** What the two buttons do: "Add an adult". */
  increaseLabel: string;
  decreaseLabel: string;
  isDisabled?: boolean;
}

/** Sets a small number by steps of one. Whoever owns the number announces its change, in words of its own. */
export function Counter({
  label,
  remark,
  icon,
  value,
  spokenValue,
  min = 0,
  max,
  onChange,
  ...options
}: Props) {
  const { increaseLabel, decreaseLabel, isDisabled = false } = options;
  const id = useId();
  const step = (change: 1 | -1) => {
    const isPossible = !isDisabled && (change > 0 ? value < max : value > min);
    return (
      // Stays in reach of the keyboard at the end of the range, as the focus would be lost with it.
      <IconButton
        icon={change > 0 ? 'plus' : 'minus'}
        label={change > 0 ? increaseLabel : decreaseLabel}
        hint={t('sHintToChange')}
        isDisabled={!isPossible}
        isFramed
        onPress={() => onChange(value + change)}
      />
    );
  };
  return (
    <fieldset className={styles.counter} aria-labelledby={id}>
      {icon && <Icon name={icon} />}
      <span id={id} className={styles.label}>
        {label}
        {remark && <small>{remark}</small>}
      </span>
      {step(-1)}
      <span className={styles.value}>
        <span aria-hidden="true">{value}</span>
        <VisuallyHidden>{spokenValue}</VisuallyHidden>
      </span>
      {step(1)}
    </fieldset>
  );
}
