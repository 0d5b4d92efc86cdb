import { t } from '#core/texts/translations';
import { formatShortDate } from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';

/** Tells whoever wants to give a ticket back when that was done before. */
export function returnedBeforeText(at: VxcDateTime): string {
  return t('returnEndReturnedBefore', { date: formatShortDate(at), time: formatHourMinute(at) });
}
