import type { ReactNode } from 'react';
import styles from './filter-group.module.css';

interface Props {
  title: string;
  /** What a screen reader says in its place. */
  label: string;
  children: ReactNode;
}

/** Filters that belong together. */
export function FilterGroup({ title, label, children }: Props) {
  return (
    <fieldset className={styles.group} aria-label={label}>
      <legend>{title}</legend>
      {children}
    </fieldset>
  );
}
