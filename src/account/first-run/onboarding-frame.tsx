import { type ReactNode, useEffect, useState } from 'react';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { IconButton } from '#design/icons/icon-button';
import styles from './onboarding-frame.module.css';
import { usePageTurns } from './page-turns';

const pages = [1, 2, 3, 4];

interface Props {
  /** Counted from 1. */
  page: number;
  /** A few words above the title. */
  kicker?: string;
  title: string;
  picture: string;
  onBack?: (() => void) | undefined;
  onNext?: (() => void) | undefined;
  /** What leads on from the last page. */
  ways?: ReactNode;
  children?: ReactNode;
}

/** A page of the first run. Only what it tells fades in; the way on stays where the thumb is. */
export function OnboardingFrame({ page, kicker, title, picture, onBack, onNext, ways, children }: Props) {
  // The very first page is there at once, and fades in only for those who come back to it.
  const [fades, setFades] = useState(page > 1);
  const turns = usePageTurns({ onNext, onBack });
  useEffect(() => () => setFades(true), []);
  return (
    <main className={styles.page} {...turns}>
      <header className={styles.bar}>
        {onBack && <IconButton icon="left" label={t('sHintToReturnToPreviousPage')} onPress={onBack} />}
        <p className={styles.dots} role="img" aria-label={t('sPageOf', { page, pages: pages.length })}>
          {pages.map((number) => (
            <span key={number} data-current={number === page || undefined} />
          ))}
        </p>
      </header>
      <div className={styles.content} data-fades={fades || undefined}>
        <div>
          {kicker && <p className={styles.kicker}>{kicker}</p>}
          <h1>{title}</h1>
        </div>
        {children}
        <img className={styles.picture} src={picture} alt="" draggable={false} />
      </div>
      {onNext && <Button onPress={onNext}>{t('next')}</Button>}
      {ways}
    </main>
  );
}
