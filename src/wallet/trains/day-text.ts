import { t } from '#core/texts/translations';
import { isToday } from '#core/time/calendar-day';
import { formatShortDate, formatShortDayDate } from '#core/time/date-texts';
import type { VxcDateTime } from '#core/time/warsaw-time';

/** The day of a train: "Fri 15 Jan", or "Today, 15 Jan". */
export function dayText(day: VxcDateTime): string {
  return isToday(day) ? `${t('today')}, ${formatShortDate(day)}` : formatShortDayDate(day);
}
