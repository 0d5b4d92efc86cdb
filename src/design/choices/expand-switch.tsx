import type { MouseEvent, ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { showWhole } from '#design/frame/bring-into-view';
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
  const toggle = ({ currentTarget }: MouseEvent) => {
    announce(t(isExpanded ? 'sFoldedDetails' : 'sUnfoldedDetails'));
    flushSync(() => onChange(!isExpanded));
    // At the lower edge of a page nobody would see that anything came.
    if (!isExpanded && currentTarget.parentElement) showWhole(currentTarget.parentElement);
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
