import { formatHourMinute, isBefore, timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import type { SalePeriod } from '#records/offers/sale-period';
import { isDayBetween, nearestDayBetween } from './calendar-days';

type Day = Temporal.PlainDate;

export interface PickedDates {
  /** The departure, or the first day of validity. */
  readonly firstDate: VxcDateTime;
  /** The return. */
  readonly secondDate?: VxcDateTime | undefined;
}

/** The days that can be chosen: all from the first to the last one that lie in one of the periods, if there are any. */
export interface DateLimits {
  readonly first: Day;
  readonly last: Day;
  readonly periods: readonly SalePeriod[];
}

export function isSelectable(day: Day, { first, last, periods }: DateLimits): boolean {
  if (!isDayBetween(day, first, last)) return false;
  return (
    periods.length === 0 ||
    periods.some(({ from, to }) => isDayBetween(day, from.toPlainDate(), to.toPlainDate()))
  );
}

/** What the traveller has chosen so far. */
export interface DateChoice {
  readonly firstDay: Day;
  /** Missing where there is only one to choose, and until one is chosen that comes after a new first day. */
  readonly secondDay: Day | undefined;
  /** As in "10:30". */
  readonly firstTime: string;
  readonly secondTime: string;
  /** Which of the days changes with the next tap in the calendar. */
  readonly next: 'first' | 'second';
}

/** Begins with the dates as they are now; a day that can't be chosen gives way to the next one that can. */
export function choiceOf(
  { firstDate, secondDate }: PickedDates,
  withTime: boolean,
  limits: DateLimits,
  next: DateChoice['next'] = 'first',
): DateChoice {
  const timeOf = (date: VxcDateTime) => (withTime ? formatHourMinute(date) : '00:00');
  const firstDay = nearestSelectable(firstDate.toPlainDate(), limits);
  return {
    firstDay,
    secondDay: secondDate && nearestSelectable(secondDate.toPlainDate(), { ...limits, first: firstDay }),
    firstTime: timeOf(firstDate),
    secondTime: timeOf(secondDate ?? firstDate),
    next,
  };
}

function nearestSelectable(day: Day, limits: DateLimits): Day {
  const start = nearestDayBetween(day, limits.first, limits.last);
  for (const days of [1, -1]) {
    let next = start;
    while (isDayBetween(next, limits.first, limits.last)) {
      if (isSelectable(next, limits)) return next;
      next = next.add({ days });
    }
  }
  return start;
}

/** Changes the day whose turn it is. After the first day comes the second, which stays for as long as it is the later one. */
export function withDayOfRange(choice: DateChoice, day: Day): DateChoice {
  const { firstDay, secondDay, next } = choice;
  if (next === 'first') {
    const staysLater = secondDay && Temporal.PlainDate.compare(day, secondDay) <= 0;
    return { ...choice, firstDay: day, secondDay: staysLater ? secondDay : undefined, next: 'second' };
  }
  return Temporal.PlainDate.compare(day, firstDay) < 0
    ? { ...choice, firstDay: day, secondDay: secondDay ?? firstDay }
    : { ...choice, secondDay: day };
}

/**
 * The half hours that the clocks show on a day, from a time on. In the night in which they are put forward, some are
 * missing.
 */
export function halfHoursOf(day: Day, earliest: VxcDateTime): string[] {
  const midnight = Temporal.PlainTime.from('00:00');
  const halfHours = Array.from({ length: 48 }, (_, place) => midnight.add({ minutes: 30 * place }));
  const ahead = halfHours
    .map((time) => timeOnDay(day, time.toString()))
    .filter((time) => !isBefore(time, earliest));
  return [...new Set(ahead.map(formatHourMinute))];
}

/** A time on a day or, where that is too early, the earliest one. */
export function timeAhead(day: Day, time: string, earliest: VxcDateTime): VxcDateTime {
  const chosen = timeOnDay(day, time);
  return isBefore(chosen, earliest) ? earliest : chosen;
}

/** The dates that a choice stands for. Where times are chosen, none of them has passed, and nobody comes back before they leave. */
export function datesOf(
  { firstDay, firstTime, secondDay, secondTime }: DateChoice,
  present?: VxcDateTime,
): PickedDates {
  const firstDate = present ? timeAhead(firstDay, firstTime, present) : timeOnDay(firstDay, firstTime);
  return { firstDate, secondDate: secondDay && timeAhead(secondDay, secondTime, firstDate) };
}
