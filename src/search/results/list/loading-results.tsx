import { t } from '#core/texts/translations';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './loading-results.module.css';

/** Stands for the first connections, where they will be and as high. */
export function LoadingResults({ hasEarlier }: { hasEarlier: boolean }) {
  return (
    <div className={styles.cards} data-earlier={hasEarlier} role="status">
      <VisuallyHidden>{t('loadingData')}</VisuallyHidden>
      <div />
      <div />
      <div />
      <div />
    </div>
  );
}
