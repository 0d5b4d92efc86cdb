import type { ReactNode } from 'react';
import styles from './labelled-lines.module.css';

/** Facts one below the other, with their names in a column of their own. */
export function LabelledLines({ children }: { children: ReactNode }) {
  return <dl className={styles.lines}>{children}</dl>;
}

export function LabelledLine({ label, children }: { label: string; children: ReactNode }) {
  return (
    <>
      <dt>{label}</dt>
      <dd>{children}</dd>
    </>
  );
}
