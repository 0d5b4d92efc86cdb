import { bringIntoView } from './bring-into-view';

/** Leads the eyes and the focus to a part of the page, and shows for a moment which one is meant, as it may be in view already. */
export function pointOut(part: HTMLElement): void {
  bringIntoView(part);
  const ring = { outline: '3px solid var(--accent)', outlineOffset: '5px', borderRadius: '8px' };
  part.animate([ring, ring, { ...ring, outlineColor: 'transparent' }], 1_500);
}
