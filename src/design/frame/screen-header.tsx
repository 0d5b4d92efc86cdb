import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { IconButton } from '#design/icons/icon-button';
import styles from './screen-header.module.css';

export interface ScreenHeaderProps {
  title: ReactNode;
  subtitle?: ReactNode;
  /** Shows the control that goes back. */
  onBack?: (() => void) | undefined;
  /** Shows the control that closes. */
  onClose?: (() => void) | undefined;
  /** Something rare that can be done with the whole screen, far from the thumb. */
  action?: ReactNode;
  isAlignedLeft?: boolean;
  /** A sheet lies on a screen that has a title of its own. */
  level?: 1 | 2;
}

/** The title of a screen or a sheet, between the controls that leave it. */
export function ScreenHeader({
  title,
  subtitle,
  onBack,
  onClose,
  action,
  isAlignedLeft = false,
  level = 1,
}: ScreenHeaderProps) {
  const Title = level === 1 ? 'h1' : 'h2';
  return (
    <header className={`${styles.header} ${isAlignedLeft ? styles.left : ''}`}>
      <div className={styles.titles}>
        <Title>{title}</Title>
        {subtitle && <p>{subtitle}</p>}
      </div>
      {onBack && (
        <div className={styles.back}>
          <IconButton icon="left" label={t('sHintToReturnToPreviousPage')} onPress={onBack} />
        </div>
      )}
      {onClose && (
        <div className={styles.close}>
          <IconButton icon="x" label={t('sCloseView')} hint={t('sHintToClosePage')} onPress={onClose} />
        </div>
      )}
      {action && <div className={styles.action}>{action}</div>}
    </header>
  );
}
