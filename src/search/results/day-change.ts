import { formatHourMinute, timeOnDay, type VxcDateTime } from '../../core/time/warsaw-time';
import type { WindowOpening } from './results-window';

interface DayChange {
  readonly departure: VxcDateTime;
  readonly opening: WindowOpening;
}

/** Goes on from the end of a list to the next day, or from its beginning to the end of the day before. */
export function changeDay(departure: VxcDateTime, day: Temporal.PlainDate): DayChange {
  const goesBack = Temporal.PlainDate.compare(day, departure.toPlainDate()) < 0;
  return {
    departure: timeOnDay(day, formatHourMinute(departure)),
    opening: goesBack ? 'last' : 'first',
  };
}
