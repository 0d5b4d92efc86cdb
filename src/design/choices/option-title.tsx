import type { ReactNode } from 'react';
import styles from './option-title.module.css';

interface Props {
  title: string;
  subtitle?: string | undefined;
  /** A flag or an icon. */
  leading?: ReactNode;
}

/** An option as it is shown both where it is chosen and where it has been. */
export function OptionTitle({ title, subtitle, leading }: Props) {
  return (
    <span className={styles.option}>
      {leading && <span className={styles.leading}>{leading}</span>}
      <span className={styles.texts}>
        <b>{title}</b>
        {subtitle && <small>{subtitle}</small>}
      </span>
    </span>
  );
}
