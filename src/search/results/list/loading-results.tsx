import { t } from '#core/texts/translations';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './loading-results.module.css';

/** Stands for the first connections, as high as they will be. */
export function LoadingResults() {
  return (
    <div className={styles.cards} role="status">
      <VisuallyHidden>{t('loadingData')}</VisuallyHidden>
      <div />
      <div />
      <div />
      <div />
    </div>
  );
}
