import { Temporal } from 'temporal-polyfill';

/** Set while something is done as at another time. */
let pretended: number | undefined;

/** In milliseconds since 1970. */
export function currentTime(): number {
  return pretended ?? Date.now();
}

/** Does something as at another time: who has had a ticket for long bought it then. */
export function doneAt<Result>(time: Temporal.PlainDateTime, act: () => Result): Result {
  pretended = time.toZonedDateTime('Europe/Warsaw').epochMilliseconds;
  try {
    return act();
  } finally {
    pretended = undefined;
  }
}

export function warsawNow(): Temporal.PlainDateTime {
  return Temporal.Instant.fromEpochMilliseconds(currentTime())
    .toZonedDateTimeISO('Europe/Warsaw')
    .toPlainDateTime();
}

/** "2026-03-04 10:15:00" */
export function dateTimeText(time: Temporal.PlainDateTime): string {
  return time.toString({ smallestUnit: 'second' }).replace('T', ' ');
}
