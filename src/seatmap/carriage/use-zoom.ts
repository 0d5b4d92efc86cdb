import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { followPinch } from '#design/follow-pinch';

/** At 1 a place is just large enough for a thumb. */
const smallest = 1;
const largest = 2;

/**
 * Enlarges what lies in a box that scrolls, by the variable `--zoom` alone, so that nothing has to be drawn anew while the
 * fingers move. The point under them stays there.
 */
export function useZoom(box: RefObject<HTMLElement | null>) {
  const zoom = useRef(smallest);
  const [limits, setLimits] = useState({ isSmallest: true, isLargest: false });

  const enlarge = useCallback(
    (factor: number, x: number, y: number) => {
      const next = Math.min(largest, Math.max(smallest, zoom.current * factor));
      if (!box.current || next === zoom.current) return;
      const { left, top } = box.current.getBoundingClientRect();
      const grown = next / zoom.current;
      const scrolled = {
        left: (box.current.scrollLeft + x - left) * grown - (x - left),
        top: (box.current.scrollTop + y - top) * grown - (y - top),
      };
      zoom.current = next;
      box.current.style.setProperty('--zoom', String(next));
      box.current.scrollTo({ ...scrolled, behavior: 'instant' });
      const isSmallest = next === smallest;
      const isLargest = next === largest;
      setLimits((before) =>
        before.isSmallest === isSmallest && before.isLargest === isLargest
          ? before
          : { isSmallest, isLargest },
      );
    },
    [box],
  );

  useEffect(() => {
    const following = new AbortController();
    if (box.current) followPinch(box.current, enlarge, following.signal);
    return () => following.abort();
  }, [box, enlarge]);

  /** Enlarges it around its middle. */
  const enlargeMiddle = (factor: number) => {
    const { left = 0, top = 0, width = 0, height = 0 } = box.current?.getBoundingClientRect() ?? {};
    enlarge(factor, left + width / 2, top + height / 2);
  };
  return { ...limits, enlargeMiddle };
}
