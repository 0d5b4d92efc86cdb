import { currentLanguage, t } from '#core/texts/translations';
import { formatShortDate } from '#core/time/date-texts';
import { Icon } from '#design/icons/icon';
import { textFor } from '#records/services/localized-names';
import type { Travel } from '#travel/travel';
import styles from './held-ticket-line.module.css';

/** Stands where others say who travels: what is bought, and the season ticket that it goes with. */
export function HeldTicketLine({ travel: { kind, offer } }: { travel: Travel }) {
  if (kind !== 'reservationOnly' || !offer) return null;
  const [valid] = offer.saleDates;
  return (
    <p className={styles.line}>
      <Icon name="seasonTicket" />
      <b>{t('oneSeatReservation')}</b>
      <small>
        {textFor(offer.name, currentLanguage())}
        {valid && `, ${t('untilDate')} ${formatShortDate(valid.to)}`}
      </small>
    </p>
  );
}
