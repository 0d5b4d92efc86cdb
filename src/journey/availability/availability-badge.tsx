import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import styles from './availability-badge.module.css';
import type { AvailabilityLevel } from './availability-level';

const levels: Readonly<Record<AvailabilityLevel, { text: TextKey; people: number }>> = {
  low: { text: 'availabilityLow', people: 1 },
  medium: { text: 'availabilityMedium', people: 2 },
  high: { text: 'availabilityHigh', people: 3 },
  veryHigh: { text: 'availabilityVeryHigh', people: 3 },
};

/**
 * How full a train is: three people, of whom more are there the fuller it is, and a word. A list has many of them, so they are
 * drawn here: an icon out of the sprite costs the browser three times as much.
 */
export function AvailabilityBadge({ level }: { level: AvailabilityLevel }) {
  return (
    <span className={styles.badge} data-level={level}>
      <svg viewBox="0 0 58 24" aria-hidden="true">
        {[1, 2, 3].map((person) => (
          <path
            key={person}
            className={person <= levels[level].people ? styles.present : styles.absent}
            d="M19 21v-2a4 4 0 0 0-4-4H9a4 4 0 0 0-4 4v2M12 3a4 4 0 1 0 0 8 4 4 0 0 0 0-8"
            transform={`translate(${17 * (person - 1)})`}
          />
        ))}
      </svg>
      {t(levels[level].text)}
    </span>
  );
}
