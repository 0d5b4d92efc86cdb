import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import styles from './asked-line.module.css';

interface Props {
  children: ReactNode;
  /** Missing where it can't be changed. */
  onPress?: (() => unknown) | undefined;
}

/** Says something that was asked for, and leads to where that is changed. */
export function AskedLine({ children, onPress }: Props) {
  const { open } = useOpening(async () => onPress?.());
  if (!onPress) {
    return (
      <span className={`${styles.line} ${styles.fixed}`}>
        <span>{children}</span>
      </span>
    );
  }
  return (
    <button type="button" className={styles.line} aria-description={t('sHintToChange')} onClick={open}>
      <span>{children}</span>
      <Icon name="edit" />
    </button>
  );
}
