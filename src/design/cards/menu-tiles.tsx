import type { ReactNode } from 'react';
import styles from './menu-tiles.module.css';

/** Holds each `MenuTile` of one choice, in one frame with lines between them. */
export function MenuTiles({ children }: { children: ReactNode }) {
  return <div className={styles.tiles}>{children}</div>;
}
