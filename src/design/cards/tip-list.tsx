/*
 * Renders the tips in the order given; each text is also its React key, so no two may be equal.
 */
import { Icon } from '#design/icons/icon';
import styles from './tip-list.module.css';

/** Short hints, each ticked off. */
export function TipList({ tips }: { tips: readonly string[] }) {
  return (
    <ul className={styles.tips}>
      {tips.map((tip) => (
        <li key={tip}>
          <Icon name="check" />
          {tip}
        </li>
      ))}
    </ul>
  );
}
