import { useEffect } from 'react';
import { create } from 'zustand';
import { t } from '../core/texts/translations';
import { Button } from './button';
import styles from './notices.module.css';

interface Notice {
  readonly level: 'information' | 'warning' | 'error';
  readonly text: string;
  /** How long it stays, in milliseconds. */
  readonly duration?: number;
}

const useNotices = create<{ notices: readonly Notice[] }>(() => ({ notices: [] }));

/** Tells the traveller something in passing. Notices wait for one another. */
export function showNotice(notice: Notice): void {
  useNotices.setState(({ notices }) => ({ notices: [...notices, notice] }));
}

function dropFirst(): void {
  useNotices.setState(({ notices }) => ({ notices: notices.slice(1) }));
}

/** Shows the notices, and reads them out: the live region has to be there before the first one comes. */
export function Notices() {
  const [notice] = useNotices((state) => state.notices);
  useEffect(() => {
    if (!notice) return;
    const timer = setTimeout(dropFirst, notice.duration ?? 5_000);
    return () => clearTimeout(timer);
  }, [notice]);
  return (
    <div className={styles.region} role="status">
      {notice && (
        <div className={`${styles.notice} ${styles[notice.level]}`}>
          <p>{notice.text}</p>
          <Button variant="quiet" onPress={dropFirst}>
            {t('ok')}
          </Button>
        </div>
      )}
    </div>
  );
}
