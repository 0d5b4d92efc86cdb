import { t } from '../../core/texts/translations';
import { Icon } from '../../design/icons/icon';
import { IconLink } from '../../design/icons/icon-link';
import { PassengerRows } from '../../journey/passengers/passenger-rows';
import type { Travel } from '../../journey/travel/travel';
import styles from './travel-details-card.module.css';

interface Props {
  label: string;
  travel: Travel;
  /** Leads back to where the travel is put together. */
  onChange: () => void;
}

/** What was searched for. */
export function TravelDetailsCard({ label, travel, onChange }: Props) {
  const { fromStation, toStation, viaStations } = travel.route;
  return (
    <section className={styles.card} aria-label={label}>
      <ol className={styles.route}>
        <li>
          <Icon name="oval" />
          {fromStation?.name ?? t('travelFrom')}
        </li>
        {viaStations.map(({ station }) => (
          <li key={station.code.value}>
            <small>
              {t('by')} {station.name}
            </small>
          </li>
        ))}
        <li>
          <Icon name="pin" />
          {toStation?.name ?? t('travelTo')}
        </li>
      </ol>
      <IconLink icon="edit" hint={t('sHintToChange')} onPress={onChange}>
        {t('change')}
      </IconLink>
      <div className={styles.passengers}>
        <PassengerRows travel={travel} />
      </div>
    </section>
  );
}
