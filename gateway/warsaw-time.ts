import { Temporal } from 'temporal-polyfill';

export function warsawNow(): Temporal.PlainDateTime {
  return Temporal.Now.plainDateTimeISO('Europe/Warsaw');
}

/** "2026-03-04 10:15:00" */
export function dateTimeText(time: Temporal.PlainDateTime): string {
  return time.toString({ smallestUnit: 'second' }).replace('T', ' ');
}
