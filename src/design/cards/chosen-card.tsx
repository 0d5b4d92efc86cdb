import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import styles from './chosen-card.module.css';

interface Props {
  /** What was chosen: `small` texts in it are the quiet ones. */
  children: ReactNode;
  /** Tells a screen reader where a tap leads, if not just to a change. */
  hint?: string;
  onChange: () => void;
}

/** Shows what was chosen, and leads back to where that is done. */
export function ChosenCard({ children, hint = t('sHintToChange'), onChange }: Props) {
  return (
    <button type="button" className={styles.card} aria-description={hint} onClick={onChange}>
      <span className={styles.chosen}>{children}</span>{' '}
      <span className={styles.change}>
        <Icon name="edit" />
        {t('change')}
      </span>
    </button>
  );
}
