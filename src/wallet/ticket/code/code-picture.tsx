import { useState } from 'react';
import { t } from '#core/texts/translations';
import type { Ticket } from '#records/tickets/ticket';
import styles from './code-picture.module.css';

/** The code of a ticket. It keeps its room while it is drawn, and also when that fails. */
export function CodePicture({ ticket: { qrCode64 } }: { ticket: Ticket }) {
  const [broken, setBroken] = useState('');
  if (broken === qrCode64) return <span className={styles.broken}>{t('codeCannotBeShown')}</span>;
  return (
    <img
      className={styles.picture}
      src={`data:image/png;base64,${qrCode64}`}
      alt={t('sQrCode')}
      onError={() => setBroken(qrCode64)}
    />
  );
}
