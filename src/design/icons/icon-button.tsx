import { Icon } from './icon';
import styles from './icon-button.module.css';
import type { IconName } from './icons';

interface Props {
  icon: IconName;
  label: string;
  /** What pressing it does, for those who ask their screen reader. */
  hint?: string | undefined;
  /** It rests, but keeps the focus that it may have. */
  isDisabled?: boolean;
  /** Only of a button that switches something on and off: whether it is on. */
  isPressed?: boolean;
  /** It has a frame where nothing else around it shows that it is a button. */
  isFramed?: boolean;
  onPress: () => void;
}

/** A button that its icon says all about. */
export function IconButton({ icon, label, hint, isDisabled = false, isPressed, isFramed, onPress }: Props) {
  return (
    <button
      type="button"
      className={isFramed ? `${styles.button} ${styles.framed}` : styles.button}
      aria-label={label}
      aria-description={hint}
      aria-disabled={isDisabled}
      aria-pressed={isPressed}
      onClick={isDisabled ? undefined : onPress}
    >
      <Icon name={icon} />
    </button>
  );
}
