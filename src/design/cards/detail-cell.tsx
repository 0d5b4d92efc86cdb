import type { ReactNode } from 'react';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './detail-cell.module.css';

interface Props {
  label: string;
  value?: string;
  /** How a screen reader says the value, where it is shown in short. */
  spokenValue?: string | undefined;
  /** More than a text can tell, below the value. */
  children?: ReactNode;
}

/** One fact: what it is in small capitals, and below it the value. */
export function DetailCell({ label, value, spokenValue, children }: Props) {
  return (
    <dl className={styles.cell}>
      <dt>{label}</dt>
      {value && (
        <dd>
          {spokenValue ? (
            <>
              <span aria-hidden="true">{value}</span>
              <VisuallyHidden>{spokenValue}</VisuallyHidden>
            </>
          ) : (
            value
          )}
        </dd>
      )}
      {children && <dd>{children}</dd>}
    </dl>
  );
}
