/*
 * Frames its content in a section, with a header only where there is a title or an icon.
 */
import type { ReactNode } from 'react';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import styles from './info-card.module.css';

interface Props {
  title?: string;
  icon?: IconName;
  /** Names a card that shows no title. */
  label?: string;
  children: ReactNode;
}

/** Holds together what belongs together. */
export function InfoCard({ title, icon, label = title, children }: Props) {
  // The title names the section too, unless a label is given; without either it has no name.
  return (
    <section className={styles.card} aria-label={label}>
      {(title || icon) && (
        <header>
          {icon && <Icon name={icon} />}
          {title && <h2>{title}</h2>}
        </header>
      )}
      {children}
    </section>
  );
}
