import { isWithin, now, timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import { isForRailwayStaff } from './offer-codes';
import type { SeasonOffer } from './season-offer';
import { firstSaleDate } from './season-offer-dates';

type Day = Temporal.PlainDate;

/** How long a season ticket holds, in the order of the numbers by which offers say it. */
export const seasonPeriods = ['none', 'week', 'month', 'quarter', 'year', 'weekend'] as const;

type PeriodOffer = Pick<SeasonOffer, 'code' | 'period' | 'parameters' | 'presaleDates' | 'saleDates'>;

const monthsOf = { month: 1, quarter: 3 } as const;

/** The last day on which a ticket of an offer is good that begins on a day. None where the offer doesn't say. */
export function lastSeasonDay({ period }: Pick<SeasonOffer, 'period'>, first: Day): Day | undefined {
  const kind = seasonPeriods[period] ?? 'none';
  switch (kind) {
    case 'none':
      return undefined;
    case 'week':
      return first.add({ days: 6 });
    case 'month':
    case 'quarter': {
      const later = first.add({ months: monthsOf[kind] });
      // A shorter month ends before that date comes again.
      return later.day === first.day ? later.subtract({ days: 1 }) : later;
    }
    case 'weekend':
      return first.add({ days: sunday - first.dayOfWeek });
    case 'year':
      return first.with({ month: 12, day: 31 });
  }
}

const sunday = 7;
const weekdays = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

/** How many days ahead the first day of a season ticket may lie. */
const daysAhead = 30;

/** The days on which a ticket can begin that is bought now. */
export function firstSeasonDays(offer: PeriodOffer, at: VxcDateTime = now()): readonly Day[] {
  if (!isSold(offer, at)) return [];
  const today = at.toPlainDate();
  const next = firstSaleDate(offer, at)?.toPlainDate();
  // The next year is sold as a whole, from the first of December.
  if (isForRailwayStaff(offer.code) && next && next.year > today.year) return [next];
  return Array.from({ length: daysAhead + 1 }, (_, days) => today.add({ days })).filter((day) =>
    canBeginOn(offer, day),
  );
}

/** Whether an offer can be bought at a time. One without any dates always can. */
function isSold({ presaleDates }: Pick<SeasonOffer, 'presaleDates'>, at: VxcDateTime): boolean {
  return presaleDates.length === 0 || presaleDates.some(({ from, to }) => isWithin(at, from, to));
}

function canBeginOn(offer: PeriodOffer, day: Day): boolean {
  if (!lastSeasonDay(offer, day) || !firstSaleDate(offer, timeOnDay(day))?.toPlainDate().equals(day))
    return false;
  const start = offer.parameters.find(({ name }) => name === 'dayOfferStart')?.value;
  if (!start) return true;
  const weekday = weekdays.indexOf(start) + 1;
  // A weekend that has begun is still sold.
  return seasonPeriods[offer.period] === 'weekend' ? day.dayOfWeek >= weekday : day.dayOfWeek === weekday;
}
