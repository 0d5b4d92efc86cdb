import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { Icon } from '#design/icons/icon';
import { IconButton } from '#design/icons/icon-button';
import { peopleText, reductionText } from '#travel/texts/passenger-texts';
import type { Travel } from '#travel/travel';
import styles from './profile-card.module.css';

/** Stands for a station that is no more. */
const unknown = '-';

interface Props {
  name: string;
  /** What the profile describes. */
  travel: Travel;
  onEdit: () => void;
  onUse: () => void;
}

export function ProfileCard({ name, travel, onEdit, onUse }: Props) {
  const { fromStation, toStation, viaStations } = travel.route;
  const [stop] = viaStations;
  return (
    <li className={styles.card}>
      <header>
        <h2>{name}</h2>
        <IconButton icon="edit" label={`${t('change')}: ${name}`} onPress={onEdit} />
      </header>
      <p>{fromTo(fromStation?.name ?? unknown, toStation?.name ?? unknown)}</p>
      {stop && (
        <p className={styles.detail}>
          {t('by')} {stop.station.name}
          {stop.stopMinutes > 0 && `, ${formatDuration(stop.stopMinutes)}`}
        </p>
      )}
      <p className={styles.detail}>
        <Icon name="person" />
        {[peopleText(travel), reductionText(travel)].filter(Boolean).join(' · ')}
      </p>
      <button type="button" aria-label={`${t('useThisProfile')}: ${name}`} onClick={onUse}>
        {t('useThisProfile')}
        <Icon name="right" />
      </button>
    </li>
  );
}
