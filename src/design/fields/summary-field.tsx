import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import styles from './summary-field.module.css';

interface Props {
  label: string;
  /** Opens the place where it is changed, and settles when that is left. Without it all stays as it is. */
  onChange?: (() => Promise<unknown>) | undefined;
  /** What was chosen. */
  children: ReactNode;
}

/** Shows what was chosen elsewhere. All of it leads back there. */
export function SummaryField({ label, onChange, children }: Props) {
  const { isOpen, open } = useOpening(async () => onChange?.());
  const content = (
    <>
      <span className={styles.label}>{label}</span>
      {onChange && (
        <span className={styles.change}>
          <Icon name="edit" />
          {t('change')}
        </span>
      )}
      {children}
    </>
  );
  if (!onChange) return <div className={styles.field}>{content}</div>;
  return (
    <button
      type="button"
      className={styles.field}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onClick={open}
    >
      {content}
    </button>
  );
}
