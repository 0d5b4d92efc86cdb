import { t } from '#core/texts/translations';
import { LoadingDots } from '#design/feedback/loading-dots';
import styles from './loading-page.module.css';

/** Stands for a screen whose code or data are still on their way; a quick one never shows it. */
export function LoadingPage() {
  return (
    <div className={styles.page} role="status">
      <LoadingDots />
      <p>{t('pleaseWait')}</p>
    </div>
  );
}
