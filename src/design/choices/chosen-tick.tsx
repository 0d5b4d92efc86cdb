import { Icon } from '#design/icons/icon';
import styles from './chosen-tick.module.css';

/** Lies on the corner of a card or a tile that is chosen. */
export function ChosenTick() {
  return (
    <span className={styles.tick}>
      <Icon name="check" />
    </span>
  );
}
