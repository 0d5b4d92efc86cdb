import { serviceTime } from './service-clock';

/** An instant on the clocks of Warsaw. Every date and time of the app is one; the device's own zone is never used. */
export type VxcDateTime = Temporal.ZonedDateTime;

const zone = 'Europe/Warsaw';

/** The gateway's time, as what is sold, given back or begins now goes by it and a phone's clock may be wrong. */
export function now(): VxcDateTime {
  return fromPhoneClock(Date.now());
}

/** When something was that the phone has noted by its own clock. */
export function fromPhoneClock(milliseconds: number): VxcDateTime {
  return fromMillisecondsSinceEpoch(serviceTime(milliseconds));
}

export function fromMillisecondsSinceEpoch(milliseconds: number): VxcDateTime {
  return Temporal.Instant.fromEpochMilliseconds(milliseconds).toZonedDateTimeISO(zone);
}

/** The instant at which the clocks of Warsaw show these parts; parts out of range roll over (month 13 is January). */
export function warsawTime(
  year: number,
  month = 1,
  day = 1,
  hours = 0,
  minutes = 0,
  seconds = 0,
  milliseconds = 0,
): VxcDateTime {
  // A `Date` rolls over as well, and in a fraction of the time that sums of `Temporal` take.
  const date = new Date(0);
  date.setUTCFullYear(year, month - 1, day);
  date.setUTCHours(hours, minutes, seconds, milliseconds);
  const rolled = new Temporal.PlainDateTime(
    date.getUTCFullYear(),
    date.getUTCMonth() + 1,
    date.getUTCDate(),
    date.getUTCHours(),
    date.getUTCMinutes(),
    date.getUTCSeconds(),
    date.getUTCMilliseconds(),
  );
  return rolled.toZonedDateTime(zone);
}

/**
 * Reads a date text of the services: with "+" it is an instant with its offset, otherwise the time on the clocks of
 * Warsaw, whatever stands behind it. Time parts that are missing or no numbers count as 0; of a finer fraction of a second
 * the milliseconds are read.
 */
export function parseServiceDate(text: string): VxcDateTime {
  if (text.includes('+')) return Temporal.Instant.from(text).toZonedDateTimeISO(zone);
  const parts = text.trim().split(/[-:.T ]/);
  const [year, month, day] = parts
    .slice(0, 3)
    .map((part) => (/^\d+$/.test(part) ? Number(part) : Number.NaN));
  if (!(year && month && day)) throw new RangeError(`Not a date: "${text}"`);
  const [hour, minute, second, millisecond] = [3, 4, 5, 6].map((place) => {
    const part = parts[place] ?? '';
    return /^\d+$/.test(part) ? Number(part.slice(0, 3)) : 0;
  });
  return warsawTime(year, month, day, hour, minute, second, millisecond);
}

const months = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];

/**
 * Reads the train information's dates, such as "Tue Mar 05 14:20:00 CET 2024": the time on the clocks of Warsaw. When these go
 * back, an hour comes twice, and "CET" is the second one.
 */
export function parseJavaDateText(text: string): VxcDateTime | undefined {
  const [, monthName = '', day, time, zoneName, year] = text.split(' ');
  const month = months.indexOf(monthName.toLowerCase()) + 1;
  if (month === 0 || !day || !time || !year) return undefined;
  try {
    const first = parseServiceDate(`${year}-${month}-${day} ${time}`);
    const hourLater = first.add({ hours: 1 });
    return zoneName === 'CET' && hourLater.hour === first.hour ? hourLater : first;
  } catch {
    return undefined;
  }
}

/** The form in which the app writes dates into texts: 2025-01-01T00:00:00.000+0100. Only `parseServiceDate` reads it. */
export function toServiceText(time: VxcDateTime): string {
  const local = time.toPlainDateTime().toString({ smallestUnit: 'millisecond' });
  return local + time.offset.replace(':', '');
}

/** The form in which the sale service wants a date with its time: 2024-03-05 07:40:00. */
export function formatApiDate(time: VxcDateTime): string {
  return time.toPlainDateTime().toString({ smallestUnit: 'second' }).replace('T', ' ');
}

/** The form in which the sale service wants a day: 2024-03-05. */
export function formatApiDay(time: VxcDateTime): string {
  return time.toPlainDate().toString();
}

/** The form in which the sale service wants the departure of a train whose route is asked for: 2024-03-05T07:40. */
export function formatApiMinute(time: VxcDateTime): string {
  return time.toPlainDateTime().toString({ smallestUnit: 'minute' });
}

/** The instant at which the clocks of Warsaw show "10:30" on a day; where they skip that time, the one after the gap. */
export function timeOnDay(day: Temporal.PlainDate, clockTime = '00:00'): VxcDateTime {
  return day.toZonedDateTime({ timeZone: zone, plainTime: clockTime });
}

export function startOfDay(time: VxcDateTime): VxcDateTime {
  return time.startOfDay();
}

export function endOfDay(time: VxcDateTime): VxcDateTime {
  return time.withPlainTime('23:59:59.999999');
}

/** Moves by exact days of 24 hours, so the clock may show another hour. For calendar days use `add({ days })`. */
export function addDays(time: VxcDateTime, days: number): VxcDateTime {
  return time.add({ hours: 24 * days });
}

export function isBefore(one: VxcDateTime, other: VxcDateTime): boolean {
  return one.epochNanoseconds < other.epochNanoseconds;
}

export function isWithin(time: VxcDateTime, from: VxcDateTime, to: VxcDateTime): boolean {
  return !isBefore(time, from) && !isBefore(to, time);
}

export function minutesBetween(from: VxcDateTime, to: VxcDateTime): number {
  return Math.trunc((to.epochMilliseconds - from.epochMilliseconds) / 60_000);
}

export function formatHourMinute(time: VxcDateTime): string {
  return time.toPlainTime().toString({ smallestUnit: 'minute' });
}

/** The day as travellers write it: 05.03.2024. */
export function formatDate(time: VxcDateTime): string {
  return time.toPlainDate().toString().split('-').toReversed().join('.');
}

/** The time that log lines begin with. */
export function currentTimeText(): string {
  const time = now();
  return time.toPlainTime().toString({ smallestUnit: 'millisecond' }) + time.offset.replace(':', '');
}
