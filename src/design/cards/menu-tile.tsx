import type { ReactNode } from 'react';
import { Icon } from '#design/icons/icon';
import styles from './menu-tile.module.css';

interface Props {
  /** An icon or a picture. */
  leading?: ReactNode;
  title: string;
  /** What is chosen there now, or what it is about. */
  subtitle?: string | undefined;
  isDisabled?: boolean;
  onPress: () => void;
}

/** Leads on to another place: an entry of a menu, or a choice that is made elsewhere. */
export function MenuTile({ leading, title, subtitle, isDisabled, onPress }: Props) {
  return (
    <button type="button" className={styles.tile} disabled={isDisabled} onClick={onPress}>
      {leading && <span className={styles.leading}>{leading}</span>}
      <span className={styles.texts}>
        <b>{title}</b>
        {subtitle && <small>{subtitle}</small>}
      </span>
      <Icon name="right" />
    </button>
  );
}
