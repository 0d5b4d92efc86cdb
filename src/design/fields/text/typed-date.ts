import { translatePlural } from '#core/texts/translations';
import { ageInYears } from '#core/time/age';
import { type VxcDateTime, warsawTime } from '#core/time/warsaw-time';
import { maskText } from './input-mask';

/** Some keyboards have no point, so a digit that only a single one can begin with stands for itself: a 5 is the fifth. */
const loneDay = /^(?:\d(?=\D)|[4-9]$)/;
const loneMonth = /(?<=^\d\d\D*)(?:\d(?=\D)|[2-9]$)/;
/** What the browser fills in. */
const isoDate = /^(\d{4})-(\d\d)-(\d\d)$/;

/** Brings a date into its usual form while it is typed: 5.3.2024 becomes 05.03.2024. */
export function maskDate(text: string): string {
  const date = text
    .trimStart()
    .replace(isoDate, '$3.$2.$1')
    .replace(loneDay, '0$&')
    .replace(loneMonth, '0$&');
  return maskText('##.##.####', date);
}

/** Reads a date as travellers write it, whatever follows after a blank. A day that doesn't exist is none. */
export function parseDottedDate(text: string): VxcDateTime | undefined {
  const [written = ''] = text.split(' ');
  const parts = /^(\d{1,2})\.(\d{1,2})\.(\d{4})$/.exec(written)?.slice(1).map(Number);
  if (!parts) return undefined;
  const [day, month, year] = parts as [number, number, number];
  const date = warsawTime(year, month, day);
  return date.month === month && date.day === day ? date : undefined;
}

/** A birth date with the age that the traveller has on a day: 05.03.1990 (34 years). */
export function ageSuffixText(text: string, reference: VxcDateTime): string {
  const birth = parseDottedDate(text);
  const age = birth ? ageInYears(birth, reference) : -1;
  return age < 0 ? text : `${maskDate(text)} (${translatePlural('age.years', age)})`;
}
