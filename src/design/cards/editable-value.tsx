import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import styles from './editable-value.module.css';

interface Props {
  label: string;
  value: ReactNode;
  /** Opens the place where the value is changed. Without it the value stays as it is. */
  onEdit?: (() => void) | undefined;
}

/** One of the values that `EditableValues` holds together. */
export function EditableValue({ label, value, onEdit }: Props) {
  const texts = (
    <span>
      <small>{label}</small> <b>{value}</b>
    </span>
  );
  if (!onEdit) return <p className={styles.row}>{texts}</p>;
  return (
    <button type="button" className={styles.row} aria-description={t('sHintToChange')} onClick={onEdit}>
      {texts}
      <Icon name="right" />
    </button>
  );
}

export function EditableValues({ children }: { children: ReactNode }) {
  return <div className={styles.values}>{children}</div>;
}
