import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { IconLink } from '#design/icons/icon-link';
import { PassengerLines } from '#journey/passengers/summary/passenger-lines';
import type { Travel } from '#travel/travel';
import styles from './travel-details-card.module.css';

interface Props {
  label: string;
  travel: Travel;
  /** Leads back to where the travel is put together. */
  onChange: () => void;
  /** Lets the traveller change who travels. */
  onPassengersChange: () => Promise<void>;
}

/** What was searched for. */
export function TravelDetailsCard({ label, travel, onChange, onPassengersChange }: Props) {
  const { open } = useOpening(onPassengersChange);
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
        <PassengerLines travel={travel} />
        <IconLink icon="edit" label={t('changePassengers')} hint={t('sHintToChange')} onPress={open}>
          {t('change')}
        </IconLink>
      </div>
    </section>
  );
}
