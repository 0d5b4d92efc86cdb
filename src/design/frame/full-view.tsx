import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import styles from './full-view.module.css';

interface Props {
  children: ReactNode;
  /** What it shows is still on its way. */
  isLoading: boolean;
}

/** Takes the room of a page up to its edges, for what scrolls by itself. */
export function FullView({ children, isLoading }: Props) {
  return (
    <div className={styles.view}>
      {isLoading && <div className={styles.progress} role="progressbar" aria-label={t('pleaseWait')} />}
      {children}
    </div>
  );
}
