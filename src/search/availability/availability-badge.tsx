/*
 * Shows how full a train is as a row of three figures and a word, both taken from one table by
 * level. The word can also be had alone, for places that draw no badge.
 */
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import styles from './availability-badge.module.css';
import type { AvailabilityLevel } from './availability-level';

/**
 * The two highest levels both fill all three figures, so only the word and the data-level
 * attribute tell them apart.
 */
const levels: Readonly<Record<AvailabilityLevel, { text: TextKey; people: number }>> = {
  low: { text: 'availabilityLow', people: 1 },
  medium: { text: 'availabilityMedium', people: 2 },
  high: { text: 'availabilityHigh', people: 3 },
  veryHigh: { text: 'availabilityVeryHigh', people: 3 },
};

export function availabilityText(level: AvailabilityLevel): string {
  return t(levels[level].text);
}

/** How full a train is: three people, of whom more are there the fuller it is, and a word. */
export function AvailabilityBadge({ level }: { level: AvailabilityLevel }) {
  // With medium, figures 1 and 2 are present and 3 is absent; absent ones are still drawn, so the
  // row keeps three.
  return (
    <span className={styles.badge} data-level={level}>
      {[1, 2, 3].map((person) => (
        <span key={person} className={person <= levels[level].people ? styles.present : styles.absent}>
          <Icon name="person" />
        </span>
      ))}
      <span className={styles.text}>{availabilityText(level)}</span>
    </span>
  );
}
