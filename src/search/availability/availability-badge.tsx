import { useFlag } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { ConnectionLeg } from '#records/connections/connection';
import styles from './availability-badge.module.css';
import { type AvailabilityLevel, availabilityLevel } from './availability-level';
import { availabilityQuestion } from './seat-availability';

interface Props {
  leg: ConnectionLeg;
  withText?: boolean;
}

/** How full a train is, which it finds out by itself. Until that is known it only keeps its place. */
export function AvailabilityBadge({ leg, withText = false }: Props) {
  const isEnabled = useFlag('availabilityServiceEnabled');
  const { data: places } = useQuery({ ...availabilityQuestion(leg), enabled: isEnabled });
  return isEnabled && <LevelBadge level={places && availabilityLevel(places)} withText={withText} />;
}

const levels: Readonly<Record<AvailabilityLevel, { text: TextKey; people: number }>> = {
  low: { text: 'availabilityLow', people: 1 },
  medium: { text: 'availabilityMedium', people: 2 },
  high: { text: 'availabilityHigh', people: 3 },
  veryHigh: { text: 'availabilityVeryHigh', people: 3 },
};

/** Three people, of whom more are there the fuller the train is. */
export function LevelBadge({ level, withText }: { level: AvailabilityLevel | undefined; withText: boolean }) {
  const { text, people } = level ? levels[level] : { text: undefined, people: 0 };
  const label = text && t(text);
  return (
    <span className={styles.badge} data-level={level} role="img" aria-label={label}>
      {[1, 2, 3].map((person) => (
        <span key={person} className={person <= people ? styles.present : styles.absent}>
          <Icon name="person" />
        </span>
      ))}
      {withText && <span className={styles.text}>{label}</span>}
    </span>
  );
}
