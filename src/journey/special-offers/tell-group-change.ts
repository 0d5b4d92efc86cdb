import { t } from '../../core/texts/translations';
import { showNotice } from '../../design/feedback/notices';
import { groupNotice } from '../passengers/settle-party';
import type { Travel } from '../travel/travel';

/** Tells a party that a change has made it a group, or that it no longer travels as one: either changes the price. */
export function tellGroupChange(before: Travel, after: Travel): void {
  const notice = groupNotice(before, after);
  if (notice) showNotice({ level: 'information', text: t(notice), duration: 4_000 });
}
