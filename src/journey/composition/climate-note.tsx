import type { ReactNode } from 'react';
import { Icon } from '#design/icons/icon';
import styles from './climate-note.module.css';

/** What a journey means for the climate. */
export function ClimateNote({ children }: { children: ReactNode }) {
  return (
    <p className={styles.note}>
      <Icon name="carbonLeaf" />
      <span>{children}</span>
    </p>
  );
}
