import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';

/** Tells what has become of a change that a ticket may hold by now. */
export function tellChange(outcome: 'done' | 'unknown'): void {
  if (outcome === 'unknown') showNotice({ level: 'warning', text: t('passengerDetailsChangeUnknown') });
  else showNotice({ level: 'information', text: t('passengerDetailsChangeSuccess'), duration: 6_000 });
}
