import type { Ref } from 'react';
import { openRoom } from '#core/navigation/rooms';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { peopleText, reductionText } from '#travel/texts/passenger-texts';
import type { Travel } from '#travel/travel';
import styles from './passenger-summary.module.css';

interface Props {
  /** Its `click` opens the party. */
  ref?: Ref<HTMLButtonElement>;
  id?: string;
  /** Tells two parties apart. */
  label?: string | undefined;
  travel: Travel;
  /** The travel is kept for other days. */
  isKept?: boolean;
  onChange: (travel: Travel) => void;
}

/** Who travels, and what makes it cheaper. All of it leads to where the party is put together. */
export function PassengerSummary({ ref, id, label, travel, isKept = false, onChange }: Props) {
  const { isOpen, open } = useOpening(async () => {
    const changed = await openRoom('PassengersScreen', { travel, isKept });
    if (changed) onChange(changed);
  });
  const reduction = reductionText(travel);
  return (
    <button
      ref={ref}
      id={id}
      type="button"
      className={styles.party}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onClick={open}
    >
      <Icon name="person" />
      <span className={styles.people}>
        {label ? <small>{label}</small> : <VisuallyHidden>{t('whoTravels')}</VisuallyHidden>}{' '}
        <b>{peopleText(travel)}</b>
      </span>{' '}
      {reduction && <span className={styles.reduction}>{reduction}</span>}
    </button>
  );
}
