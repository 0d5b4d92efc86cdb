import { type CSSProperties, type ReactNode, type RefObject, useLayoutEffect, useMemo, useRef } from 'react';
import { t } from '#core/texts/translations';
import { LoadingDots } from '#design/feedback/loading-dots';
import { IconButton } from '#design/icons/icon-button';
import type { DrawnCarriage, DrawnPlace } from '#seatmap/data/seat-map-source';
import styles from './carriage-map.module.css';
import { CarriagePlaces } from './carriage-places';
import { sceneryPage } from './scenery';
import { useZoom } from './use-zoom';

interface Props {
  /** Its number in the train. */
  number: number;
  /** Nothing while it is on its way. */
  carriage: DrawnCarriage | undefined;
  /** Such as "Carriage 5, 12 seats free". */
  label: string;
  /** Whether a place is of the class that the traveller has chosen, as far as one knows. */
  isInClass: (place: DrawnPlace) => boolean;
  /** The numbers of the chosen seats. */
  chosen: readonly number[];
  onPress: (place: DrawnPlace) => void;
  /** Stands beside the buttons that make it larger and smaller. */
  children?: ReactNode;
}

const zoomStep = Math.SQRT2;

/** One carriage, lying along the screen: the operator's drawing as a mere picture, and over it the places that one taps. */
export function CarriageMap({ number, carriage, children, ...places }: Props) {
  const box = useRef<HTMLDivElement>(null);
  const { isSmallest, isLargest, enlargeMiddle } = useZoom(box);
  useChosenInView(box, carriage && number);
  return (
    <>
      <div ref={box} className={styles.box} aria-busy={!carriage}>
        {carriage ? (
          <div
            className={styles.plan}
            style={{ '--length': carriage.length, '--height': carriage.height } as CSSProperties}
          >
            <Scenery carriage={carriage} title={places.label} />
            <CarriagePlaces key={number} places={carriage.places} {...places} />
          </div>
        ) : (
          <LoadingDots />
        )}
      </div>
      {/* The browser runs such frames in a process of their own, which this one has ready for the next drawing. */}
      <iframe title={places.label} srcDoc="" sandbox="" hidden />
      <div className={styles.tools}>
        <div>{children}</div>
        <IconButton
          icon="minus"
          label={t('zoomOut')}
          isDisabled={isSmallest}
          onPress={() => enlargeMiddle(1 / zoomStep)}
        />
        <IconButton
          icon="plus"
          label={t('zoomIn')}
          isDisabled={isLargest}
          onPress={() => enlargeMiddle(zoomStep)}
        />
      </div>
    </>
  );
}

/** Shows the operator's drawing where it can neither run nor be reached. */
function Scenery({ carriage, title }: { carriage: DrawnCarriage; title: string }) {
  const page = useMemo(() => sceneryPage(carriage), [carriage]);
  // A frame that gets another page would add it to the history, and take the next back gesture for itself.
  return (
    <iframe key={page} className={styles.scenery} title={title} srcDoc={page} sandbox="" inert aria-hidden />
  );
}

/** Shows the chosen places when a carriage opens, else the first one that can be had. */
function useChosenInView(box: RefObject<HTMLElement | null>, opened: number | undefined): void {
  useLayoutEffect(() => {
    if (opened === undefined || !box.current) return;
    const place = box.current.querySelector('[aria-pressed="true"]') ?? box.current.querySelector('button');
    if (!place) return;
    const [inner, outer] = [place.getBoundingClientRect(), box.current.getBoundingClientRect()];
    box.current.scrollBy({
      left: inner.left + inner.width / 2 - outer.left - outer.width / 2,
      top: inner.top + inner.height / 2 - outer.top - outer.height / 2,
      behavior: 'instant',
    });
  }, [box, opened]);
}
