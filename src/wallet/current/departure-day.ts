import { t } from '#core/texts/translations';
import { isToday, isTomorrow } from '#core/time/calendar-day';
import { formatShortDayDate } from '#core/time/date-texts';
import { isBefore, now, type VxcDateTime } from '#core/time/warsaw-time';

/** The day on which a train leaves, as somebody would say it: "Tomorrow", or "Now" once it is on its way. */
export function departureDay(departure: VxcDateTime): string {
  if (isUnderWay(departure)) return t('now');
  if (isToday(departure)) return t('today');
  return isTomorrow(departure) ? t('tomorrow') : formatShortDayDate(departure);
}

export function isUnderWay(departure: VxcDateTime): boolean {
  return !isBefore(now(), departure);
}
