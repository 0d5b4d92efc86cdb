import { t } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { Icon } from '#design/icons/icon';
import { IconButton } from '#design/icons/icon-button';
import { wayText } from '#search/route/way-text';
import { peopleText, reductionText } from '#travel/texts/passenger-texts';
import type { Travel } from '#travel/travel';
import styles from './profile-card.module.css';

interface Props {
  name: string;
  /** What the profile describes. */
  travel: Travel;
  onEdit: () => void;
  onUse: () => void;
}

export function ProfileCard({ name, travel, onEdit, onUse }: Props) {
  const [stop] = travel.route.viaStations;
  return (
    <li className={styles.card}>
      <header>
        <h2>{name}</h2>
        <IconButton icon="edit" label={`${t('change')}: ${name}`} onPress={onEdit} />
      </header>
      <p>{wayText({ ...travel.route, viaStations: [] })}</p>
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
