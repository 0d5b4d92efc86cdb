import { isBefore, isWithin, now, type VxcDateTime, warsawTime } from '#core/time/warsaw-time';
import { isAlwaysSold, isForRailwayStaff } from './offer-codes';
import type { SalePeriod } from './sale-period';

interface SoldOffer {
  readonly code: number;
  /** When it can be bought. */
  readonly presaleDates: readonly SalePeriod[];
  /** When its tickets can be valid. */
  readonly saleDates: readonly SalePeriod[];
}

/** How far the periods reach that have no end of their own. Each refresh of the offers moves it on. */
const yearsAhead = 10;

export function alwaysSince(year: number): SalePeriod {
  return { from: warsawTime(year), to: warsawTime(now().year + yearsAhead) };
}

function wholeYear(year: number): SalePeriod {
  return { from: warsawTime(year), to: warsawTime(year, 12, 31, 23, 59, 59) };
}

/** Both kinds of periods of an offer. The service sends only one that can be relied on. */
export function periodsOf(
  code: number,
  published: readonly SalePeriod[],
): Pick<SoldOffer, 'presaleDates' | 'saleDates'> {
  if (isForRailwayStaff(code)) {
    const { year } = now();
    const years = Array.from({ length: yearsAhead }, (_, ahead) => wholeYear(year + ahead));
    return { presaleDates: published, saleDates: years };
  }
  return { presaleDates: isAlwaysSold(code) ? [alwaysSince(2020)] : published, saleDates: published };
}

/** The first day from which a ticket can be valid for a traveller who wants this one; none where it can't be bought then. */
export function firstSaleDate(
  { code, presaleDates, saleDates }: SoldOffer,
  wanted = now(),
): VxcDateTime | undefined {
  if (isForRailwayStaff(code)) {
    if (!presaleDates.some(({ from, to }) => isWithin(wanted, from, to))) return undefined;
    // In December, the year to come is sold.
    return wanted.month === 12 ? warsawTime(wanted.year + 1) : wanted;
  }
  const [next] = saleDates
    .filter(({ to }) => isBefore(wanted, to))
    .toSorted((one, other) => (isBefore(one.to, other.to) ? -1 : 1));
  return next && isBefore(wanted, next.from) ? next.from : wanted;
}
