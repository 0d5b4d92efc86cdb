import { Temporal } from 'temporal-polyfill';

const firstDay = Temporal.PlainDate.from('2024-01-01');

/**
 * The latest of the days that come round after so many others. It changes seldom: a gateway that begins anew on the next day
 * gives the same tickets, and phones know them again.
 */
export function steadyDay(everyDays: number, latest: Temporal.PlainDate): Temporal.PlainDate {
  const { days } = firstDay.until(latest);
  return latest.subtract({ days: days % everyDays });
}
