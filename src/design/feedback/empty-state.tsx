import type { ReactNode } from 'react';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import styles from './empty-state.module.css';

interface Props {
  icon: IconName;
  title?: string;
  text?: string;
  /** Has a screen reader tell it at once. */
  role?: 'alert';
  /** What the traveller can do now. */
  children?: ReactNode;
}

/** Stands in the place of a list that has nothing to show, and says what to do next. */
export function EmptyState({ icon, title, text, role, children }: Props) {
  return (
    <div className={styles.state} role={role}>
      <span className={styles.badge}>
        <Icon name={icon} />
      </span>
      {title && <h2>{title}</h2>}
      {text && <p>{text}</p>}
      {children}
    </div>
  );
}
