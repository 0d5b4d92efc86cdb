/**
 * Tells by how much two fingers spread over a box that scrolls, and around which point of the window. A trackpad does so
 * as a wheel with Ctrl. One finger goes on scrolling as the browser does it; the box needs `touch-action: pan-x pan-y`.
 */
export function followPinch(
  box: HTMLElement,
  enlarge: (factor: number, x: number, y: number) => void,
  signal: AbortSignal,
): void {
  const options = { passive: false, signal };
  let before = { distance: 0, x: 0, y: 0 };
  box.addEventListener(
    'touchstart',
    (event) => {
      const fingers = twoFingers(event.touches);
      if (!fingers) return;
      event.preventDefault();
      before = fingers;
    },
    options,
  );
  box.addEventListener(
    'touchmove',
    (event) => {
      const fingers = twoFingers(event.touches);
      if (!fingers) return;
      if (event.cancelable) event.preventDefault();
      box.scrollBy(before.x - fingers.x, before.y - fingers.y);
      enlarge(fingers.distance / before.distance, fingers.x, fingers.y);
      before = fingers;
    },
    options,
  );
  box.addEventListener(
    'wheel',
    (event) => {
      if (!event.ctrlKey) return;
      event.preventDefault();
      enlarge(Math.exp(-event.deltaY / 100), event.clientX, event.clientY);
    },
    options,
  );
}

/** How far they are apart, and the point between them. */
function twoFingers({ 0: one, 1: other, length }: TouchList) {
  if (!one || !other || length > 2) return undefined;
  return {
    distance: Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY),
    x: (one.clientX + other.clientX) / 2,
    y: (one.clientY + other.clientY) / 2,
  };
}
