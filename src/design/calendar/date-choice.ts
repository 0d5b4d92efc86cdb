import { formatHourMinute, timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import type { SalePeriod } from '#records/offers/sale-period';
import { isDayBetween, nearestDayBetween } from './calendar-days';

type Day = Temporal.PlainDate;

export interface PickedDates {
  /** The departure, or the first day of validity. */
  readonly firstDate: VxcDateTime;
  /** The return, or the last day of validity. */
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
  readonly secondDay?: Day | undefined;
  readonly isSameDay: boolean;
  /** As in "10:30". */
  readonly firstTime: string;
  readonly secondTime: string;
}

/** Begins with the dates as they are now; a day that can't be chosen gives way to the next one that can. */
export function choiceOf(
  { firstDate, secondDate }: PickedDates,
  withTime: boolean,
  limits: DateLimits,
): DateChoice {
  const start = withTime ? nextHalfHour(firstDate) : firstDate.toPlainDate().toPlainDateTime();
  const firstDay = nearestSelectable(start.toPlainDate(), limits);
  const choice = { firstDay, isSameDay: false, firstTime: clockTime(start), secondTime: clockTime(start) };
  if (!secondDate) return choice;
  const end = withTime ? nextHalfHour(secondDate) : secondDate.toPlainDate().toPlainDateTime();
  const isSameDay = Temporal.PlainDate.compare(end.toPlainDate(), firstDay) <= 0;
  const secondDay = isSameDay ? firstDay : end.toPlainDate();
  return { ...choice, secondDay, isSameDay, secondTime: clockTime(end) };
}

/** After half past eleven at night that is on the next day. */
function nextHalfHour(time: VxcDateTime): Temporal.PlainDateTime {
  return time
    .toPlainDateTime()
    .round({ smallestUnit: 'minute', roundingMode: 'trunc' })
    .round({ smallestUnit: 'minute', roundingIncrement: 30, roundingMode: 'ceil' });
}

function clockTime(time: Temporal.PlainDateTime): string {
  return time.toPlainTime().toString({ smallestUnit: 'minute' });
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

/** The first tap gives the first day and the next one the second, in whichever order they lie. */
export function withDayOfRange(choice: DateChoice, day: Day): DateChoice {
  const { firstDay, secondDay } = choice;
  if (secondDay) return { ...choice, firstDay: day, secondDay: undefined, isSameDay: false };
  const order = Temporal.PlainDate.compare(day, firstDay);
  if (order === 0) return choice;
  const days = order < 0 ? { firstDay: day, secondDay: firstDay } : { secondDay: day };
  return { ...choice, ...days, isSameDay: false };
}

export function withSameDay(choice: DateChoice, isSameDay: boolean): DateChoice {
  return { ...choice, isSameDay, secondDay: undefined };
}

/** The half hours that the clocks show on a day. In the night in which they are put forward, some are missing. */
export function halfHoursOf(day: Day): string[] {
  const midnight = Temporal.PlainTime.from('00:00');
  const halfHours = Array.from({ length: 48 }, (_, place) => midnight.add({ minutes: 30 * place }));
  return [...new Set(halfHours.map((time) => formatHourMinute(timeOnDay(day, time.toString()))))];
}

/** The dates that a choice stands for, the second one only where there are two to choose. */
export function datesOf(choice: DateChoice, isRange: boolean): PickedDates {
  const firstDate = timeOnDay(choice.firstDay, choice.firstTime);
  const secondDay = choice.isSameDay ? choice.firstDay : choice.secondDay;
  return isRange && secondDay
    ? { firstDate, secondDate: timeOnDay(secondDay, choice.secondTime) }
    : { firstDate };
}
