import { useEffect } from 'react';
import { t } from '#core/texts/translations';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import type { AnyPassenger } from '#travel/party/passenger';
import { ageText, discountName } from '#travel/texts/passenger-texts';
import type { Travel } from '#travel/travel';
import { rowIssues } from './party-issues';
import { editorFor } from './passenger-editor';
import styles from './passenger-row.module.css';

interface Props {
  passenger: AnyPassenger;
  /** "Adult 2". */
  title: string;
  travel: Travel;
  minute: VxcDateTime;
  onEdit: () => Promise<void>;
}

/** Who travels with which discount. All of the row leads to where that is chosen. */
export function PassengerRow({ passenger, title, travel, minute, onEdit }: Props) {
  const { age, discount } = passenger;
  const { open } = useOpening(onEdit);
  const fetchEditor = editorFor(passenger, travel)?.fetch;
  useEffect(() => {
    fetchEditor?.().catch(() => undefined);
  }, [fetchEditor]);

  const name = discountName(passenger);
  // Abroad the discount of a child is called "Child".
  const isTold = name === t(age === 'adult' ? 'adult' : 'kid');
  const details = [!isTold && name, ageText(passenger, travel)].filter(Boolean).join(', ');
  const [issue] = discount ? rowIssues(passenger, travel, minute) : [];
  const texts = (
    <span className={styles.texts}>
      <b>{title}</b>
      {details && <span>{details}</span>}
      {!discount && <span className={styles.missing}>{t('whichDiscount')}</span>}
      {issue && <span className={styles.missing}>{t(issue.text, issue.parameters)}</span>}
    </span>
  );
  if (!fetchEditor) return <div className={styles.row}>{texts}</div>;
  return (
    <button
      type="button"
      className={styles.row}
      aria-description={t(discount ? 'sHintToChange' : 'sHintToSelect')}
      onClick={open}
    >
      {texts}
      <Icon name="right" />
    </button>
  );
}
