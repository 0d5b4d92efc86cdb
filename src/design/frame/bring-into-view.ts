/** Scrolls no further than it takes to see the whole part; at once for those who want less motion. */
export function showWhole(part: Element): void {
  part.scrollIntoView({ behavior: scrollBehaviour(), block: 'nearest' });
}

/** Leads the eyes and the focus to another part of the page; at once for those who want less motion. */
export function bringIntoView(part: HTMLElement): void {
  part.focus({ preventScroll: true });
  part.scrollIntoView({ behavior: scrollBehaviour() });
}

/** The same, and shows for a moment which part is meant, as it may be in view already. */
export function pointOut(part: HTMLElement): void {
  bringIntoView(part);
  const ring = { outline: '3px solid var(--accent)', outlineOffset: '5px', borderRadius: '8px' };
  part.animate([ring, ring, { ...ring, outlineColor: 'transparent' }], 1_500);
}

function scrollBehaviour(): ScrollBehavior {
  return matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth';
}
