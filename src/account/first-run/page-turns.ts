import { type PointerEvent, useRef } from 'react';
import { usePageKeys } from '#account/page-keys';

interface Turns {
  onNext: (() => void) | undefined;
  onBack: (() => void) | undefined;
}

/** A finger that moves less than this has not swiped, in pixels. */
const shortestSwipe = 40;

/**
 * Turns the page with the arrow keys and with a swipe. While the finger is down, `--dragged` says how far the page follows
 * it: hardly at all where there is no further page.
 */
export function usePageTurns({ onNext, onBack }: Turns) {
  const start = useRef<number>(undefined);
  const turnFor = (moved: number) => (moved < 0 ? onNext : onBack);

  usePageKeys((key) => {
    if (key === 'ArrowRight') onNext?.();
    if (key === 'ArrowLeft') onBack?.();
  });

  const end = ({ currentTarget }: PointerEvent<HTMLElement>) => {
    start.current = undefined;
    currentTarget.style.removeProperty('--dragged');
  };
  return {
    onPointerDown: ({ target, clientX }: PointerEvent<HTMLElement>) => {
      const isControl = (target as Element).closest('button, label, [role="link"]');
      if (!isControl) start.current = clientX;
    },
    onPointerMove: ({ currentTarget, clientX }: PointerEvent<HTMLElement>) => {
      if (start.current === undefined) return;
      const moved = clientX - start.current;
      currentTarget.style.setProperty('--dragged', `${moved * (turnFor(moved) ? 0.5 : 0.1)}px`);
    },
    onPointerUp: (event: PointerEvent<HTMLElement>) => {
      const moved = start.current === undefined ? 0 : event.clientX - start.current;
      end(event);
      if (Math.abs(moved) >= shortestSwipe) turnFor(moved)?.();
    },
    onPointerCancel: end,
    onPointerLeave: end,
  };
}
