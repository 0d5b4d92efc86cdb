import type { TextKey } from '../../core/texts/text-keys';
import { t } from '../../core/texts/translations';
import { showNotice } from '../../design/feedback/notices';
import type { Travel } from '../travel/travel';
import { groupNotice } from './special-offers';

let takeBack: (() => void) | undefined;

/** Tells a party by which offer it travels now. What was told before is no longer true, so it goes. */
export function tellOffer(text: TextKey | undefined): void {
  takeBack?.();
  takeBack = text && showNotice({ level: 'information', text: t(text), duration: 4_000 });
}

/** Tells a party that a change has made it a group, or that it no longer travels as one: either changes the price. */
export function tellGroupChange(before: Travel, after: Travel): void {
  const notice = groupNotice(before, after);
  if (notice) tellOffer(notice);
}
