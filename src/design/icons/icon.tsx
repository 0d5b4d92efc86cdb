import sprite from '/assets/icon/icons.svg?no-inline';
import styles from './icon.module.css';
import type { IconName } from './icons';

interface Props {
  name: IconName;
  /** What it says where it stands alone. Beside a text it says nothing. */
  label?: string;
}

/** An icon in the colour and by the size of the text around it. */
export function Icon({ name, label }: Props) {
  return (
    <svg className={styles.icon} role={label && 'img'} aria-label={label} aria-hidden={!label}>
      <use href={`${sprite}#${name}`} />
    </svg>
  );
}
