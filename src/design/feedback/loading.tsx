import { t } from '#core/texts/translations';
import styles from './loading.module.css';
import { LoadingDots } from './loading-dots';

interface Props {
  text?: string;
  /** Takes one line instead of the middle of the room that it has. */
  isInline?: boolean;
}

/** Stands where something is still on its way. */
export function Loading({ text = t('loadingData'), isInline = false }: Props) {
  return (
    <p role="status" className={isInline ? styles.line : styles.block}>
      {text}
      <LoadingDots />
    </p>
  );
}
