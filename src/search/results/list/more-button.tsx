import { Icon } from '#design/icons/icon';
import styles from './more-button.module.css';

interface Props {
  icon: 'up' | 'down';
  hint: string;
  onPress: () => void;
  children: string;
}

/** A slim row that adds connections at one end of the list. */
export function MoreButton({ icon, hint, onPress, children }: Props) {
  return (
    <button type="button" className={styles.more} aria-description={hint} onClick={onPress}>
      <Icon name={icon} />
      {children}
    </button>
  );
}
