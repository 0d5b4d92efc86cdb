/** Scrolls no further than it takes to see the whole part; at once for those who want less motion. */
export function showWhole(part: Element): void {
  part.scrollIntoView({ behavior: scrollBehaviour(), block: 'nearest' });
}

/** Leads the eyes and the focus to another part of the page; at once for those who want less motion. */
export function bringIntoView(part: HTMLElement): void {
  part.focus({ preventScroll: true });
  part.scrollIntoView({ behavior: scrollBehaviour() });
}

function scrollBehaviour(): ScrollBehavior {
  return matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth';
}
