import type { VxcDateTime } from '#core/time/warsaw-time';
import { isDayBetween } from '#design/calendar/calendar-days';

/** The same time of day some days on, or back. Nothing where no ticket is sold for that day. */
export function stepDay(
  departure: VxcDateTime,
  days: number,
  firstDay: Temporal.PlainDate,
  lastDay: Temporal.PlainDate,
): VxcDateTime | undefined {
  const moved = departure.add({ days });
  return isDayBetween(moved.toPlainDate(), firstDay, lastDay) ? moved : undefined;
}
