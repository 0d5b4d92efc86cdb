import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { Icon } from '#design/icons/icon';
import styles from './expand-switch.module.css';

interface Props {
  isExpanded: boolean;
  onChange: (isExpanded: boolean) => void;
  /** What a screen reader says in place of the text, or where there is none. */
  label?: string;
  children?: ReactNode;
}

/** Unfolds what stands below it, and folds it away again. */
export function ExpandSwitch({ isExpanded, onChange, label, children }: Props) {
  const toggle = () => {
    announce(t(isExpanded ? 'sFoldedDetails' : 'sUnfoldedDetails'));
    onChange(!isExpanded);
  };
  return (
    <button
      type="button"
      className={styles.switch}
      aria-expanded={isExpanded}
      aria-label={label}
      aria-description={t(isExpanded ? 'sHintToHide' : 'sHintToShow')}
      onClick={toggle}
    >
      {children}
      <Icon name="down" />
    </button>
  );
}
