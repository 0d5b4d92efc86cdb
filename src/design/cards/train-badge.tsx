import { Icon } from '#design/icons/icon';
import { replacementBus } from '#records/trains/train-categories';
import styles from './train-badge.module.css';

/** The category of a train on a plate. A replacement bus has a picture, as has a train of no category. */
export function TrainBadge({ category }: { category: string }) {
  const name = category.toUpperCase();
  if (name === replacementBus) return <Icon name="replacementBus" />;
  if (name === '') return <Icon name="train" />;
  return <span className={styles.badge}>{name}</span>;
}
