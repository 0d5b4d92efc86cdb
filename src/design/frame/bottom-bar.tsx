/*
 * Stacks a banner, the page's own content and the links to the main places, leaving out either of
 * the first two where there is none. The links come from one fixed list; the navigation state
 * marks the current one, and a press hands its place to `goTo`.
 */
import { type ReactNode, Suspense } from 'react';
import { useBanner } from '#core/navigation/banner';
import { Room } from '#core/navigation/rooms';
import type { Place } from '#core/navigation/routes';
import { goTo, useNavigation } from '#core/navigation/screens';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import bar from './bar.module.css';
import styles from './bottom-bar.module.css';

/**
 * Shown in this order. Each `place` is key, address and what the current place is compared with,
 * so none may occur twice.
 */
const places: readonly { place: Place; label: TextKey; icon: IconName }[] = [
  { place: '/buy', label: 'buyTicket', icon: 'searchGlass' },
  { place: '/tickets', label: 'tickets2', icon: 'ticket' },
  { place: '/account', label: 'myAccount', icon: 'person' },
];

/** The three main places, always a thumb away, below what a page has to add to them. */
export function BottomBar({ children }: { children?: ReactNode }) {
  const current = useNavigation((navigation) => navigation.place);
  // The `Suspense` around the banner has no fallback: should its room suspend, only the banner is
  // missing meanwhile, not the links.
  const { room: banner } = useBanner();
  return (
    <div className={bar.bar}>
      <Suspense>{banner && <Room name={banner} />}</Suspense>
      {children && <div className={bar.content}>{children}</div>}
      <nav className={styles.places} aria-label={t('sBottomAppBarDefault')}>
        {places.map(({ place, label, icon }) => (
          <a
            key={place}
            href={place}
            aria-current={place === current ? 'page' : undefined}
            onClick={(event) => {
              // Otherwise the browser would follow the `href` and load the whole app anew.
              event.preventDefault();
              goTo(place);
            }}
          >
            <Icon name={icon} />
            {t(label)}
          </a>
        ))}
      </nav>
    </div>
  );
}
