import type { ReactNode } from 'react';
import styles from './checkbox.module.css';

interface Props {
  isSelected: boolean;
  onChange: (isSelected: boolean) => void;
  isDisabled?: boolean;
  /** The label, which may hold a link. */
  children: ReactNode;
}

export function Checkbox({ isSelected, onChange, isDisabled, children }: Props) {
  return (
    <label className={styles.row}>
      <input
        type="checkbox"
        checked={isSelected}
        disabled={isDisabled}
        onChange={(event) => onChange(event.target.checked)}
      />
      <span>{children}</span>
    </label>
  );
}
