import { t } from '#core/texts/translations';
import { isToday } from '#core/time/calendar-day';
import { formatDayInSentence, formatShortDate, formatShortDayDate } from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';

/** The day of a train: "Fri 15 Jan", or "Today, 15 Jan". */
export function dayText(day: VxcDateTime): string {
  return isToday(day) ? `${t('today')}, ${formatShortDate(day)}` : formatShortDayDate(day);
}

/** Since when nothing has been heard of a train: "20:00", or "Fri 15 Jan, 20:00" on a later day. */
export function knownAtText(time: VxcDateTime): string {
  const clock = formatHourMinute(time);
  return isToday(time) ? clock : `${formatDayInSentence(time)}, ${clock}`;
}
