import type { ReactNode } from 'react';
import styles from './detail-row.module.css';

interface Props {
  /** How two cells share the width. */
  weights?: readonly [first: number, second: number];
  /** One or two cells. */
  children: ReactNode;
}

export function DetailRow({ weights: [first, second] = [40, 60], children }: Props) {
  return (
    <div
      className={styles.row}
      style={{ gridTemplateColumns: `minmax(0, ${first}fr) minmax(0, ${second}fr)` }}
    >
      {children}
    </div>
  );
}
