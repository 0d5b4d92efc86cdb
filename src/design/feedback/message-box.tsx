import type { ReactNode } from 'react';
import { Icon } from '#design/icons/icon';
import styles from './message-box.module.css';

export type MessageLevel = 'error' | 'warning' | 'information';

interface Props {
  level: MessageLevel;
  title?: string;
  text?: string;
  /** Stands below the text, or in its place. */
  children?: ReactNode;
}

/** Explains on a page what travellers should know before they go on. */
export function MessageBox({ level, title, text, children }: Props) {
  return (
    <div className={`${styles.box} ${styles[level]}`}>
      <Icon name={level === 'information' ? 'info' : 'alert'} />
      <div className={styles.message}>
        {title && <strong>{title}</strong>}
        {text && <p>{text}</p>}
        {children}
      </div>
    </div>
  );
}
