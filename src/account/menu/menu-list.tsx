/*
 * Draws menu entries as a column of buttons, and leaves what happens on a press to each entry's
 * own open.
 */
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { MenuEntry } from './menu-entries';
import styles from './menu-list.module.css';

interface Props {
  entries: readonly MenuEntry[];
  /** Whether somebody is signed in, and the gateway can be reached. */
  hasAccount?: boolean;
}

/**
 * Without hasAccount, entries that need an account are disabled, which is the cautious default.
 * Those that don't mention needsAccount can be pressed either way.
 */
export function MenuList({ entries, hasAccount = false }: Props) {
  return (
    <nav className={styles.menu} aria-label={t('sMenu')}>
      {entries.map(({ title, description, icon, needsAccount = false, open }) => (
        <button key={title} type="button" disabled={needsAccount && !hasAccount} onClick={open}>
          {icon && <Icon name={icon} />}
          <span>
            {title}
            {description && <small>{description}</small>}
          </span>
          <Icon name="right" />
        </button>
      ))}
    </nav>
  );
}
