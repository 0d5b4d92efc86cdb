import { Icon } from '#design/icons/icon';
import styles from './place.module.css';

/** What a place looks like on the map, for the legend. */
export function PlaceSample({ look }: { look: 'free' | 'taken' | 'chosen' }) {
  return (
    <span className={`${styles[look]} ${styles.sample}`} data-facing="right" aria-hidden="true">
      {look === 'chosen' && (
        <span className={styles.tick}>
          <Icon name="check" />
        </span>
      )}
    </span>
  );
}
