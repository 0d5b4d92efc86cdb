import { t } from '#core/texts/translations';
import styles from './seat-place.module.css';

interface Props {
  carriage: string;
  seat: string;
}

/** Where a meal goes. The numbers are what people compare with the signs above them. */
export function SeatPlace({ carriage, seat }: Props) {
  return (
    <span className={styles.place}>
      <span>
        {t('carriage')} <b>{carriage || '–'}</b>
      </span>{' '}
      <span>
        {t('seat')} <b>{seat || '–'}</b>
      </span>
    </span>
  );
}
