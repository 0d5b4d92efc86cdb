import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';

/** A time within which something is sold or valid. */
export interface SalePeriod {
  readonly from: VxcDateTime;
  readonly to: VxcDateTime;
}

export function sortedByStart(periods: readonly SalePeriod[]): readonly SalePeriod[] {
  return periods.toSorted((one, other) => (isBefore(one.from, other.from) ? -1 : 1));
}
