import styles from './text-divider.module.css';

/** A word between two lines: "or". */
export function TextDivider({ children }: { children: string }) {
  return <p className={styles.divider}>{children}</p>;
}
