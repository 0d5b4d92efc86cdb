import {
  type CSSProperties,
  type ReactNode,
  useDeferredValue,
  useLayoutEffect,
  useMemo,
  useRef,
} from 'react';
import { LoadingDots } from '#design/feedback/loading-dots';
import type { DrawnCarriage, DrawnPlace } from '#seatmap/data/seat-map-source';
import styles from './carriage-map.module.css';
import { CarriagePlaces } from './carriage-places';
import { sceneryPage } from './scenery';
import { ZoomBox } from './zoom-box';

interface Props extends PlanProps {
  /** Its number in the train. */
  number: number;
  /** Stands beside the buttons that make it larger and smaller. */
  children?: ReactNode;
}

interface PlanProps {
  /** Nothing while it is on its way. */
  carriage: DrawnCarriage | undefined;
  /** Such as "Carriage 5, 12 seats free". */
  label: string;
  /** Whether a place is of the class that the traveller has chosen, as far as one knows. */
  isInClass: (place: DrawnPlace) => boolean;
  /** The numbers of the chosen seats. */
  chosen: readonly number[];
  onPress: (place: DrawnPlace) => void;
}

/** One carriage, lying along the screen: the operator's drawing as a mere picture, and over it the places that one taps. */
export function CarriageMap({ number, children, carriage, ...plan }: Props) {
  return (
    <>
      <ZoomBox isBusy={!carriage} beside={children}>
        {carriage ? <Plan key={number} carriage={carriage} {...plan} /> : <LoadingDots />}
      </ZoomBox>
      {/* The browser runs such frames in a process of their own, which this one has ready for the next drawing. */}
      <iframe title={plan.label} srcDoc="" sandbox="" hidden />
    </>
  );
}

function Plan({ carriage, ...places }: PlanProps & { carriage: DrawnCarriage }) {
  const plan = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => showChosen(plan.current), []);
  return (
    <div
      ref={plan}
      className={styles.plan}
      style={{ '--length': carriage.length, '--height': carriage.height } as CSSProperties}
    >
      <Scenery carriage={carriage} title={places.label} />
      <CarriagePlaces places={carriage.places} {...places} />
    </div>
  );
}

/** Scrolls to the chosen places, else to the first one that can be had. */
function showChosen(plan: HTMLElement | null): void {
  const box = plan?.parentElement;
  const place = plan?.querySelector('[aria-pressed="true"]') ?? plan?.querySelector('button');
  if (!box || !place) return;
  const [inner, outer] = [place.getBoundingClientRect(), box.getBoundingClientRect()];
  box.scrollBy({
    left: inner.left + inner.width / 2 - outer.left - outer.width / 2,
    top: inner.top + inner.height / 2 - outer.top - outer.height / 2,
    behavior: 'instant',
  });
}

/** Shows the operator's drawing where it can neither run nor be reached. The places can be tapped before it is there. */
function Scenery({ carriage, title }: { carriage: DrawnCarriage; title: string }) {
  const drawn = useDeferredValue(carriage, null);
  const page = useMemo(() => drawn && sceneryPage(drawn), [drawn]);
  if (!page) return null;
  // A frame that gets another page would add it to the history, and take the next back gesture for itself.
  return (
    <iframe key={page} className={styles.scenery} title={title} srcDoc={page} sandbox="" inert aria-hidden />
  );
}
