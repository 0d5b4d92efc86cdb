import type { ReactNode } from 'react';
import styles from './facts.module.css';

/** What one has to find or to know at a glance: large, with its name above it. */
export function Facts({ isCrowded = false, children }: { isCrowded?: boolean; children: ReactNode }) {
  return <dl className={`${styles.facts} ${isCrowded ? styles.crowded : ''}`}>{children}</dl>;
}

interface Props {
  label: string;
  children: ReactNode;
  /** What else there is to say about it, a line each. */
  details?: readonly string[];
}

export function Fact({ label, children, details = [] }: Props) {
  return (
    <div>
      <dt>{label}</dt>
      <dd>
        {children}
        {details.map((detail) => (
          <small key={detail}> {detail}</small>
        ))}
      </dd>
    </div>
  );
}
