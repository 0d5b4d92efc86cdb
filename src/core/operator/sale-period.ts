import { environment } from '#core/environment';
import { now, type VxcDateTime } from '#core/time/warsaw-time';

/** The last day for which tickets are sold. */
export function lastSaleDay(today: VxcDateTime = now()): Temporal.PlainDate {
  return today.toPlainDate().add({ days: environment.salePeriodDays });
}
