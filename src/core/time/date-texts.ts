import { currentLanguage } from '#core/texts/translations';
import { isBefore, now, type VxcDateTime } from './warsaw-time';

const forms = {
  weekday: { weekday: 'long' },
  shortWeekday: { weekday: 'short' },
  dayAndMonth: { day: 'numeric', month: 'long' },
  dayAndShortMonth: { day: 'numeric', month: 'short' },
  shortDate: { day: 'numeric', month: 'short', year: 'numeric' },
  month: { month: 'long' },
  shortMonth: { month: 'short' },
  monthAndYear: { month: 'long', year: 'numeric' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

/** Making one costs more than all its texts, so each is kept. */
const formats = new Map<string, Intl.DateTimeFormat>();

function write(time: VxcDateTime, form: keyof typeof forms): string {
  // Britain puts the day before the month, as all of Europe does.
  const locale = currentLanguage() === 'en' ? 'en-GB' : currentLanguage();
  const key = `${locale} ${form}`;
  let format = formats.get(key);
  if (!format) {
    format = new Intl.DateTimeFormat(locale, { ...forms[form], timeZone: time.timeZoneId });
    formats.set(key, format);
  }
  return format.format(time.epochMilliseconds);
}

/** English puts no comma between the day of the week and the date. */
function afterWeekday(): string {
  return currentLanguage() === 'en' ? ' ' : ', ';
}

/** Tuesday 5 March */
export function formatWeekdayDayMonth(time: VxcDateTime): string {
  return `${write(time, 'weekday')}${afterWeekday()}${write(time, 'dayAndMonth')}`;
}

/** Tue 5 Mar */
export function formatShortDayDate(time: VxcDateTime): string {
  return `${write(time, 'shortWeekday')}${afterWeekday()}${write(time, 'dayAndShortMonth')}`;
}

/** A day within a sentence: "Tue 5 Mar", and "5 marca" where a day of the week would have to be declined. */
export function formatDayInSentence(time: VxcDateTime): string {
  return currentLanguage() === 'en' ? formatShortDayDate(time) : write(time, 'dayAndMonth');
}

/** Tue */
export function formatShortWeekday(time: VxcDateTime): string {
  return write(time, 'shortWeekday').replaceAll('.', '');
}

/** Mar */
export function formatShortMonth(time: VxcDateTime): string {
  return write(time, 'shortMonth').replaceAll('.', '');
}

/** 5 Mar, and its year where somebody may think of another one: 5 Mar 2025. */
export function formatShortDate(time: VxcDateTime, at = now()): string {
  return isInNearMonths(time, at) ? write(time, 'dayAndShortMonth') : formatDateOfYear(time);
}

/** 5 Mar 2025 */
export function formatDateOfYear(time: VxcDateTime): string {
  return write(time, 'shortDate');
}

/** Tue 5 Mar, and 5 Mar 2025 where somebody may think of another year. */
export function formatDayOrDate(time: VxcDateTime, at = now()): string {
  return isInNearMonths(time, at) ? formatShortDayDate(time) : formatDateOfYear(time);
}

/** Whether a day without its year can only be this one. */
export function isInNearMonths(time: VxcDateTime, at = now()): boolean {
  return isBefore(at.subtract({ months: 6 }), time) && isBefore(time, at.add({ months: 6 }));
}

/** March */
export function formatMonth(time: VxcDateTime): string {
  return capitalised(write(time, 'month'));
}

/** March 2025 */
export function formatMonthAndYear(time: VxcDateTime): string {
  return capitalised(write(time, 'monthAndYear'));
}

function capitalised(text: string): string {
  return text.charAt(0).toLocaleUpperCase(currentLanguage()) + text.slice(1);
}
