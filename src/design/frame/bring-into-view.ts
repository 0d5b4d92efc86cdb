/** Leads the eyes and the focus to another part of the page; at once for those who want less motion. */
export function bringIntoView(part: HTMLElement): void {
  const wantsLessMotion = matchMedia('(prefers-reduced-motion: reduce)').matches;
  part.focus({ preventScroll: true });
  part.scrollIntoView({ behavior: wantsLessMotion ? 'instant' : 'smooth' });
}
