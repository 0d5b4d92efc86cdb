import type { ReactNode } from 'react';
import picture from '/assets/img/ilustracje/Onboarding_Regulamin.svg?no-inline';
import styles from './message-page.module.css';

interface Props {
  text: string;
  /** What the traveller can do. */
  children: ReactNode;
}

/** A whole page for one message, in place of whatever can't be shown now. */
export function MessagePage({ text, children }: Props) {
  return (
    <main className={styles.page}>
      <p className={styles.text}>{text}</p>
      <img className={styles.picture} src={picture} alt="" />
      <div className={styles.actions}>{children}</div>
    </main>
  );
}
