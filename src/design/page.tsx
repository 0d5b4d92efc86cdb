import type { ReactNode } from 'react';
import { t } from '../core/texts/translations';
import { Button } from './button';
import styles from './page.module.css';

interface Props {
  title: string;
  /** Leaves the page; main places have nowhere to go back to. */
  onBack?: () => void;
  children: ReactNode;
  /** Stays in reach of the thumb below the content. */
  footer?: ReactNode;
}

export function Page({ title, onBack, children, footer }: Props) {
  return (
    <div className={styles.page}>
      <header className={styles.header}>
        {onBack && (
          <Button variant="quiet" onPress={onBack} aria-label={t('back')}>
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path d="M15 5l-7 7 7 7" />
            </svg>
          </Button>
        )}
        <h1>{title}</h1>
      </header>
      <main className={styles.content}>{children}</main>
      {footer}
    </div>
  );
}
