import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { t } from '#core/texts/translations';
import { followPinch } from '#design/follow-pinch';
import { IconButton } from '#design/icons/icon-button';
import styles from './zoom-box.module.css';

interface Props {
  /** Scrolls in the box, and takes its scale from the variable `--zoom`. */
  children: ReactNode;
  isBusy: boolean;
  /** Stands beside the two buttons. */
  beside: ReactNode;
}

/** At 1 a place is just large enough for a thumb. */
const smallest = 1;
const largest = 2;
const step = Math.SQRT2;

/** Makes what lies in it larger, by two fingers or two buttons. Nothing in it is drawn anew for that. */
export function ZoomBox({ children, isBusy, beside }: Props) {
  const box = useRef<HTMLDivElement>(null);
  const zoom = useRef(smallest);
  const [limit, setLimit] = useState<number | undefined>(smallest);

  /** The point of the window around which it grows stays where it is. */
  const enlarge = useCallback((factor: number, x: number, y: number) => {
    const next = Math.min(largest, Math.max(smallest, zoom.current * factor));
    if (!box.current || next === zoom.current) return;
    const { left, top } = box.current.getBoundingClientRect();
    const grown = next / zoom.current;
    const goal = {
      left: (box.current.scrollLeft + x - left) * grown - (x - left),
      top: (box.current.scrollTop + y - top) * grown - (y - top),
    };
    zoom.current = next;
    box.current.style.setProperty('--zoom', String(next));
    box.current.scrollTo({ ...goal, behavior: 'instant' });
    setLimit([smallest, largest].find((end) => end === next));
  }, []);

  useEffect(() => {
    const following = new AbortController();
    if (box.current) followPinch(box.current, enlarge, following.signal);
    return () => following.abort();
  }, [enlarge]);

  const enlargeMiddle = (factor: number) => {
    const { left = 0, top = 0, width = 0, height = 0 } = box.current?.getBoundingClientRect() ?? {};
    enlarge(factor, left + width / 2, top + height / 2);
  };
  return (
    <>
      <div ref={box} className={styles.box} aria-busy={isBusy}>
        {children}
      </div>
      <div className={styles.tools}>
        <div>{beside}</div>
        <IconButton
          icon="minus"
          label={t('zoomOut')}
          isDisabled={limit === smallest}
          onPress={() => enlargeMiddle(1 / step)}
        />
        <IconButton
          icon="plus"
          label={t('zoomIn')}
          isDisabled={limit === largest}
          onPress={() => enlargeMiddle(step)}
        />
      </div>
    </>
  );
}
