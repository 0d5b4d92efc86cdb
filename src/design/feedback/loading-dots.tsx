import styles from './loading-dots.module.css';

/** Three dots that rise one after the other for as long as something is under way. A text beside them says what. */
export function LoadingDots() {
  return (
    <span className={styles.dots} aria-hidden="true">
      <span />
      <span />
      <span />
    </span>
  );
}
