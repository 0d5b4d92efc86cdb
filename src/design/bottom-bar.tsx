/*
 * Draws a link for each entry of a fixed table and marks the one whose place is the current one in
 * the navigation. A press goes through `goTo`, which changes the place that the bar then reads
 * back.
 */
import type { Place } from '../core/navigation/routes';
import { goTo, useNavigation } from '../core/navigation/screens';
import type { TextKey } from '../core/texts/text-keys';
import { t } from '../core/texts/translations';
import styles from './bottom-bar.module.css';

/**
 * They are shown in this order. The place is also the link's address and its React key, so it may
 * stand here only once.
 */
const places: readonly { place: Place; label: TextKey; icon: string }[] = [
  { place: '/buy', label: 'buyTicket', icon: 'M10 4a6 6 0 1 0 0 12 6 6 0 0 0 0-12zM14.5 14.5L20 20' },
  { place: '/tickets', label: 'tickets2', icon: 'M4 7h16v3a2 2 0 0 0 0 4v3H4v-3a2 2 0 0 0 0-4zM14 7v10' },
  {
    place: '/account',
    label: 'myAccount',
    icon: 'M12 4a4 4 0 1 0 0 8 4 4 0 0 0 0-8zM4 20c1-4 4-5 8-5s7 1 8 5',
  },
];

/** The three main places, always a thumb away. */
export function BottomBar() {
  const current = useNavigation((navigation) => navigation.place);
  return (
    <nav className={styles.bar} aria-label={t('sMainPlaces')}>
      {places.map(({ place, label, icon }) => (
        <a
          key={place}
          href={place}
          aria-current={place === current ? 'page' : undefined}
          onClick={(event) => {
            // Following the link itself would load the page anew.
            event.preventDefault();
            goTo(place);
          }}
        >
          <svg viewBox="0 0 24 24" aria-hidden="true">
            <path d={icon} />
          </svg>
          {t(label)}
        </a>
      ))}
    </nav>
  );
}
