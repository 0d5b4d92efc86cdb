import styles from './text-badge.module.css';

/** A word or two that set a thing apart from others of its kind. */
export function TextBadge({ children }: { children: string }) {
  return <span className={styles.badge}>{children}</span>;
}
