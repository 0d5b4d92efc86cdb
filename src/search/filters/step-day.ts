import type { VxcDateTime } from '#core/time/warsaw-time';
import { isDayBetween } from '#design/calendar/calendar-days';

/**
 * The same time of day some days on, or back. Nothing where no ticket is sold for that day, but from a day that has long been over it
 * leads on to the first one.
 */
export function stepDay(
  departure: VxcDateTime,
  days: number,
  firstDay: Temporal.PlainDate,
  lastDay: Temporal.PlainDate,
): VxcDateTime | undefined {
  const daysOver = departure.toPlainDate().until(firstDay).days;
  const moved = departure.add({ days: days > 0 ? Math.max(days, daysOver) : days });
  return isDayBetween(moved.toPlainDate(), firstDay, lastDay) ? moved : undefined;
}
