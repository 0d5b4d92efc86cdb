import type { ReactNode } from 'react';
import { Icon } from './icon';
import styles from './icon-link.module.css';
import type { IconName } from './icons';

interface Props {
  icon?: IconName | undefined;
  isIconLast?: boolean;
  onPress: () => void;
  /** Says more than the text where that alone leaves open what it is about. */
  label?: string | undefined;
  hint?: string | undefined;
  children: ReactNode;
}

/** A quiet action within a text or beside a value: "Change", "Delete". */
export function IconLink({ icon, isIconLast = false, onPress, label, hint, children }: Props) {
  return (
    <button
      type="button"
      className={styles.link}
      aria-label={label}
      aria-description={hint}
      data-icon-last={isIconLast}
      onClick={onPress}
    >
      {icon && <Icon name={icon} />}
      <span>{children}</span>
    </button>
  );
}
