import { Temporal } from 'temporal-polyfill';

const firstDay = Temporal.PlainDate.from('2024-01-01');

/**
 * The latest day up to another one, of which one comes after each such number of days. What is bought by it stays the same when
 * the gateway begins anew on the next day, and phones know it again.
 */
export function steadyDay(everyDays: number, latest: Temporal.PlainDate): Temporal.PlainDate {
  const { days } = firstDay.until(latest);
  return latest.subtract({ days: days % everyDays });
}
