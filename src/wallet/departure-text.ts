import { t } from '#core/texts/translations';
import { isToday, isTomorrow } from '#core/time/calendar-day';
import { formatDateTime } from '#core/time/date-texts';
import { formatHourMinute, isBefore, now, type VxcDateTime } from '#core/time/warsaw-time';

/** When a journey starts, as somebody would say it: "Today, 14:05", or "Now," while it is under way. */
export function departureText(departure: VxcDateTime, arrival: VxcDateTime): string {
  const isUnderWay = isBefore(departure, now()) && isBefore(now(), arrival);
  const isNear = isToday(departure) || isTomorrow(departure);
  if (isUnderWay) return `${t('now')}, ${isNear ? '' : formatDateTime(departure)}`.trimEnd();
  if (!isNear) return formatDateTime(departure);
  return `${t(isToday(departure) ? 'today' : 'tomorrow')}, ${formatHourMinute(departure)}`;
}
