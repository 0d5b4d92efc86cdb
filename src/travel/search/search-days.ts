import { lastSaleDay } from '#core/operator/sale-period';
import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Travel } from '#travel/travel';

type Day = Temporal.PlainDate;

/** The days for which trains can be looked for, from the first to the last one. */
export interface SearchDays {
  readonly first: Day;
  readonly last: Day;
}

/** Those for which tickets are sold. A seat for the holder of a season ticket also has to keep to the days of that ticket. */
export function searchDays(travel: Travel, now: VxcDateTime): SearchDays {
  const sold = { first: now.toPlainDate(), last: lastSaleDay(now) };
  if (travel.kind !== 'reservationOnly') return sold;
  const [valid] = travel.offer?.saleDates ?? [];
  if (!valid) return sold;
  return {
    first: laterOf(sold.first, valid.from.toPlainDate()),
    last: earlierOf(sold.last, valid.to.toPlainDate()),
  };
}

function laterOf(one: Day, other: Day): Day {
  return Temporal.PlainDate.compare(one, other) < 0 ? other : one;
}

function earlierOf(one: Day, other: Day): Day {
  return Temporal.PlainDate.compare(one, other) < 0 ? one : other;
}
