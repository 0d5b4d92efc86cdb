import { Icon } from './icon';
import styles from './icon-button.module.css';
import type { IconName } from './icons';

interface Props {
  icon: IconName;
  label: string;
  /** What pressing it does, for those who ask their screen reader. */
  hint?: string | undefined;
  onPress: () => void;
}

/** A button that its icon says all about. */
export function IconButton({ icon, label, hint, onPress }: Props) {
  return (
    <button
      type="button"
      className={styles.button}
      aria-label={label}
      aria-description={hint}
      onClick={onPress}
    >
      <Icon name={icon} />
    </button>
  );
}
