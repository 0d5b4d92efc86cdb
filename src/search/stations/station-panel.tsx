import { type CSSProperties, useEffect, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import type { Station } from '#records/stations/station';
import { StationFinder, type StationFinderProps } from './station-finder';
import styles from './station-panel.module.css';

/** What a field holds from now on. */
export interface StationChoice {
  readonly station: Station | undefined;
}

interface Props extends Omit<StationFinderProps, 'onChoose' | 'onClear' | 'onBack'> {
  /** On a wide screen the panel lies on it. */
  field: HTMLElement;
  answer: Answer<StationChoice>;
}

/**
 * Where a traveller types and chooses a station. On a phone it fills the screen above the keyboard. It is no dialog of React
 * Aria, which would stay hidden until the keyboard has risen.
 */
export function StationPanel({ field, answer, ...finder }: Props) {
  const place = usePlace(field);
  useLayoutEffect(() => coverPageOf(field), [field]);

  const choose = (station: Station) => {
    announce(t('sInputStationSelected', { name: station.name }));
    answer({ station });
  };
  const clear = () => {
    announce(t('sInputStationClosed'));
    answer({ station: undefined });
  };
  return createPortal(
    // biome-ignore lint/a11y/noStaticElementInteractions: the keyboard has the panel's own buttons, and Escape
    <div
      className={styles.overlay}
      style={place}
      data-react-aria-top-layer="true"
      onClick={({ target, currentTarget }) => target === currentTarget && clear()}
      onKeyDown={({ key }) => key === 'Escape' && answer()}
    >
      <div role="dialog" aria-modal="true" aria-label={finder.label} className={styles.panel}>
        <StationFinder {...finder} onChoose={choose} onClear={clear} onBack={() => answer()} />
      </div>
    </div>,
    document.body,
  );
}

/** Takes the page out of reach for as long as the panel lies on it; then the field has the focus again. */
function coverPageOf(field: HTMLElement): () => void {
  const page = field.closest<HTMLElement>('[role="dialog"], #root > * > *');
  if (page) page.inert = true;
  return () => {
    if (page) page.inert = false;
    field.focus({ preventScroll: true });
  };
}

/** Where the field lies, and how much of the window the keyboard leaves. */
function placeOf(field: HTMLElement) {
  const { top, left, width } = field.getBoundingClientRect();
  const height = visualViewport?.height ?? innerHeight;
  return { '--top': `${top}px`, '--left': `${left}px`, '--width': `${width}px`, '--height': `${height}px` };
}

function usePlace(field: HTMLElement): CSSProperties {
  const [place, setPlace] = useState(() => placeOf(field));
  useEffect(() => {
    const follow = () => setPlace(placeOf(field));
    visualViewport?.addEventListener('resize', follow);
    return () => visualViewport?.removeEventListener('resize', follow);
  }, [field]);
  return place as CSSProperties;
}
