import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import {
  formatDayInSentence,
  formatMonthAndYear,
  formatShortDate,
  formatShortDayDate,
  formatShortWeekday,
  formatWeekdayDayMonth,
} from './date-texts';
import { parseServiceDate, warsawTime } from './warsaw-time';

test.each([
  ['pl', 'wtorek, 5 marca', 'wt., 5 mar', '5 marca', 'wt', 'Marzec 2024'],
  ['en', 'Tuesday 5 March', 'Tue 5 Mar', 'Tue 5 Mar', 'Tue', 'March 2024'],
  ['de', 'Dienstag, 5. März', 'Di, 5. März', '5. März', 'Di', 'März 2024'],
  ['uk', 'вівторок, 5 березня', 'вт, 5 бер.', '5 березня', 'вт', 'Березень 2024 р.'],
])('dates are written as in "%s"', async (language, ...texts) => {
  await setLanguage(language);
  const midnight = warsawTime(2024, 3, 5);
  const formats = [
    formatWeekdayDayMonth,
    formatShortDayDate,
    formatDayInSentence,
    formatShortWeekday,
    formatMonthAndYear,
  ];
  expect(formats.map((format) => format(midnight))).toEqual(texts);
});

test.each([
  ['2027-01-11', '11 Jan'],
  ['2026-07-02', '2 Jul'],
  ['2026-06-30', '30 Jun 2026'],
  ['2027-08-31', '31 Aug 2027'],
])('on New Year’s Eve, %s is "%s"', async (day, text) => {
  await setLanguage('en');
  expect(formatShortDate(parseServiceDate(day), parseServiceDate('2026-12-31 12:00'))).toBe(text);
});
