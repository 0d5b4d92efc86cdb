import type { ReactNode } from 'react';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import styles from './bar.module.css';

interface Props {
  children: ReactNode;
  /** For what can't be done while the sale of tickets pauses. */
  hideDuringTradeBreak?: boolean;
}

/** What a screen leads on with, at the foot of its page. */
export function ActionBar({ children, hideDuringTradeBreak = false }: Props) {
  const pausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  if (hideDuringTradeBreak && pausing) return null;
  return (
    <section className={styles.bar} aria-label={t('sBottomAppBarCustom')}>
      <div className={styles.content}>{children}</div>
    </section>
  );
}
