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
  onPress: () => void;
}

/** A button that its icon says all about. */
export function IconButton({ icon, label, hint, isDisabled = false, isPressed, onPress }: Props) {
  return (
    <button
      type="button"
      className={styles.button}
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
