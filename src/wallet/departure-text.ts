import { t } from '#core/texts/translations';
import { isToday, isTomorrow } from '#core/time/calendar-day';
import { formatShortDayDate } from '#core/time/date-texts';
import { formatHourMinute, isBefore, now, type VxcDateTime } from '#core/time/warsaw-time';

/** When a journey starts, as somebody would say it: "Today, 14:05", or "Now," while it is under way. */
export function departureText(departure: VxcDateTime, arrival: VxcDateTime): string {
  const isUnderWay = isBefore(departure, now()) && isBefore(now(), arrival);
  const near = (isToday(departure) && t('today')) || (isTomorrow(departure) && t('tomorrow'));
  const start = `${near || formatShortDayDate(departure)}, ${formatHourMinute(departure)}`;
  if (!isUnderWay) return start;
  return near ? `${t('now')},` : `${t('now')}, ${start}`;
}
