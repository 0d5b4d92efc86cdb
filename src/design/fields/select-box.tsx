import type { ReactNode } from 'react';
import { Icon } from '#design/icons/icon';
import styles from './select-box.module.css';

interface Props {
  label: string;
  value: string;
  onChange: (value: string) => void;
  /** The `<option>` elements. */
  children: ReactNode;
}

/** Opens the phone's own list, which turns under one thumb: for short values that everybody knows, such as hours. */
export function SelectBox({ label, value, onChange, children }: Props) {
  return (
    <span className={styles.box}>
      <select aria-label={label} value={value} onChange={(event) => onChange(event.target.value)}>
        {children}
      </select>
      <Icon name="down" />
    </span>
  );
}
