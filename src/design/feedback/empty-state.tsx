import type { ReactNode, Ref } from 'react';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import styles from './empty-state.module.css';

interface Props {
  ref?: Ref<HTMLDivElement>;
  icon?: IconName;
  /** A drawing in the place of the icon, for a page that has nothing else to show. */
  picture?: string;
  title?: string;
  text?: string;
  /** Has a screen reader tell it at once. */
  role?: 'alert';
  /** What the traveller can do now. */
  children?: ReactNode;
}

/** Stands in the place of a list that has nothing to show, and says what to do next. */
export function EmptyState({ ref, icon, picture, title, text, role, children }: Props) {
  return (
    <div ref={ref} className={styles.state} role={role}>
      {picture && <img className={styles.picture} src={picture} alt="" />}
      {icon && (
        <span className={styles.badge}>
          <Icon name={icon} />
        </span>
      )}
      {title && <h2>{title}</h2>}
      {text && <p>{text}</p>}
      {children}
    </div>
  );
}
