import { useEffect, useState } from 'react';
import { noAnswerText } from '#core/gateway/error-text';
import { t } from '#core/texts/translations';
import { LoadingDots } from '#design/feedback/loading-dots';
import { IconButton } from '#design/icons/icon-button';
import styles from './loading-page.module.css';

/** After so many milliseconds it is likely the network that keeps the traveller waiting. */
const patience = 5_000;

/**
 * Stands for a screen whose code or data are still on their way, under the bar that all screens have. A quick one never shows
 * more than that. Nobody has to wait for a slow one.
 */
export function LoadingPage({ onLeave }: { onLeave?: (() => void) | undefined }) {
  const [takesLong, setTakesLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setTakesLong(true), patience);
    return () => clearTimeout(timer);
  }, []);
  return (
    <div className={styles.page}>
      <header className={styles.bar}>
        {onLeave && <IconButton icon="left" label={t('sHintToReturnToPreviousPage')} onPress={onLeave} />}
      </header>
      <div className={styles.wait} role="status">
        <LoadingDots />
        <p>{takesLong ? noAnswerText() : t('pleaseWait')}</p>
      </div>
    </div>
  );
}
