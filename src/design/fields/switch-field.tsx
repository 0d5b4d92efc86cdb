import { type ReactNode, useId } from 'react';
import { t } from '#core/texts/translations';
import { FieldRemark } from './field-remark';
import styles from './switch-field.module.css';

interface Props {
  isSelected: boolean;
  onChange: (isSelected: boolean) => void;
  isDisabled?: boolean;
  /** Rests for as long as a change is under way, but keeps the focus. */
  isBusy?: boolean;
  /** What that is good for, or why it rests. */
  subtitle?: string | undefined;
  /** What is wrong with leaving it as it is. A disabled switch is never wrong. */
  error?: string | undefined;
  /** What it switches on. */
  children: ReactNode;
}

export function SwitchField({
  isSelected,
  onChange,
  isDisabled = false,
  isBusy = false,
  subtitle,
  error,
  children,
}: Props) {
  const id = useId();
  const shownError = isDisabled ? undefined : error;
  return (
    <div>
      <label className={styles.row}>
        <span>
          {children}
          {subtitle && <small>{subtitle}</small>}
        </span>
        <input
          type="checkbox"
          role="switch"
          className={styles.switch}
          checked={isSelected}
          aria-checked={isSelected}
          disabled={isDisabled}
          aria-disabled={isBusy}
          aria-busy={isBusy}
          aria-description={t(isSelected ? 'sStateOff' : 'sStateOn')}
          aria-invalid={Boolean(shownError)}
          aria-describedby={shownError && id}
          onChange={(event) => isBusy || onChange(event.target.checked)}
        />
      </label>
      <FieldRemark id={id} error={shownError} />
    </div>
  );
}
