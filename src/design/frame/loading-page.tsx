import { useEffect, useState } from 'react';
import { noAnswerText } from '#core/gateway/error-text';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { LoadingDots } from '#design/feedback/loading-dots';
import styles from './loading-page.module.css';

/** After so many milliseconds it is likely the network that keeps the traveller waiting. */
const patience = 5_000;

/** Stands for a screen whose code or data are still on their way; a quick one never shows it. Nobody has to wait for a slow one. */
export function LoadingPage({ onLeave }: { onLeave?: (() => void) | undefined }) {
  const [takesLong, setTakesLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setTakesLong(true), patience);
    return () => clearTimeout(timer);
  }, []);
  return (
    <div className={styles.page} role="status">
      <LoadingDots />
      <p>{takesLong ? noAnswerText() : t('pleaseWait')}</p>
      {takesLong && onLeave && (
        <Button variant="quiet" onPress={onLeave}>
          {t('back')}
        </Button>
      )}
    </div>
  );
}
