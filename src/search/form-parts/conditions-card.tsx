import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { ExpandSwitch } from '#design/choices/expand-switch';
import styles from './conditions-card.module.css';

interface Props {
  /** How much the traveller wants. */
  wishCount: number;
  isExpanded: boolean;
  onChange: (isExpanded: boolean) => void;
  children: ReactNode;
}

/** What the traveller wants of the trains, folded away until somebody asks for it. */
export function ConditionsCard({ wishCount, isExpanded, onChange, children }: Props) {
  return (
    <section className={styles.card} aria-label={t('sTravelConditionsFilters')}>
      <ExpandSwitch isExpanded={isExpanded} onChange={onChange}>
        <span>
          {t('additionalConditions')} {wishCount > 0 && <b>{wishCount}</b>}
        </span>
      </ExpandSwitch>
      {isExpanded && <div className={styles.panels}>{children}</div>}
    </section>
  );
}
