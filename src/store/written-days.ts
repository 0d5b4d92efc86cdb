import { now } from '#core/time/warsaw-time';

/** As in "10.01", "10.1." or "10/01/2027". */
const writtenDay = /^(\d{1,2})[./-](\d{1,2})(?:[./-](\d{4}|\d{2}))?\.?$/;

/** Nobody looks for older tickets by their day alone. */
const yearsBack = 10;

/** The days that somebody may mean by a date, next year's among them where it names no year. None where it is no date. */
export function writtenDays(text: string, at = now()): readonly Temporal.PlainDate[] {
  const [day, month, year] = writtenDay.exec(text)?.slice(1).map(Number) ?? [];
  if (!day || !month) return [];
  const years = year
    ? [year < 100 ? 2000 + year : year]
    : Array.from({ length: yearsBack + 2 }, (_, back) => at.year + 1 - back);
  return years.flatMap((year) => {
    try {
      return [Temporal.PlainDate.from({ year, month, day }, { overflow: 'reject' })];
    } catch {
      return [];
    }
  });
}
