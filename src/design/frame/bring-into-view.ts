/** Leads the eyes and the focus to another part of the page; at once for those who want less motion. */
export function bringIntoView(part: HTMLElement): void {
  const wantsLessMotion = matchMedia('(prefers-reduced-motion: reduce)').matches;
  part.focus({ preventScroll: true });
  part.scrollIntoView({ behavior: wantsLessMotion ? 'instant' : 'smooth' });
}

/** The same, and shows for a moment which part is meant, as it may be in view already. */
export function pointOut(part: HTMLElement): void {
  bringIntoView(part);
  const ring = { outline: '3px solid var(--accent)', outlineOffset: '5px', borderRadius: '8px' };
  part.animate([ring, ring, { ...ring, outlineColor: 'transparent' }], 1_500);
}
