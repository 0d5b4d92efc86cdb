import { useAppState } from '#core/app-state';
import { t } from '#core/texts/translations';
import styles from './splash-progress.module.css';

/** Says what the start is doing. The splash around it is drawn by the page itself, before any script has come. */
export function SplashProgress() {
  const progress = useAppState((state) => state.progress);
  return (
    <p className={styles.progress} role="status">
      {progress && t(progress)}
    </p>
  );
}
