import { type ReactNode, useState } from 'react';
import { t } from '#core/texts/translations';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { IconLink } from '#design/icons/icon-link';
import styles from './info-card.module.css';

interface Props {
  /** Starts closed and shows its action once it is opened. */
  isCollapsible?: boolean;
  onEdit?: () => void;
  /** What the traveller should know. */
  children: ReactNode;
}

/** Tells what is settled, and lets the traveller change it. */
export function InfoCard({ isCollapsible = false, onEdit, children }: Props) {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <div className={styles.card}>
      {isCollapsible ? (
        <ExpandSwitch isExpanded={isExpanded} onChange={setIsExpanded}>
          {children}
        </ExpandSwitch>
      ) : (
        <div>{children}</div>
      )}
      {onEdit && (isExpanded || !isCollapsible) && (
        <IconLink icon="edit" onPress={onEdit}>
          {t('change')}
        </IconLink>
      )}
    </div>
  );
}
