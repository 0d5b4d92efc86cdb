import type { ReactNode } from 'react';
import styles from './visually-hidden.module.css';

/** What only a screen reader tells, as everybody else sees it anyway. */
export function VisuallyHidden({ children }: { children: ReactNode }) {
  return <span className={styles.hidden}>{children}</span>;
}
