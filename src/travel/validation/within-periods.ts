import { isWithin, type VxcDateTime } from '#core/time/warsaw-time';
import type { SalePeriod } from '#records/offers/sale-period';

/** Without periods there is no limit. */
export function isWithinPeriods(moment: VxcDateTime, periods: readonly SalePeriod[]): boolean {
  return periods.length === 0 || periods.some(({ from, to }) => isWithin(moment, from, to));
}
