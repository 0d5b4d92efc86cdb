/*
 * Checks the way of a typed date: `maskDate` writes it, `parseDottedDate` reads it, and
 * `ageSuffixText` adds the age.
 */
import { beforeAll, expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { ageInYears } from '#core/time/age';
import { formatApiDay, warsawTime } from '#core/time/warsaw-time';
import { ageSuffixText, maskDate, parseDottedDate } from './typed-date';

// The age is compared as a Polish plural, "22 lata".
beforeAll(() => setLanguage('pl'));

// The order year-month-day must be turned round before masking, or "1990-03-05" would become
// "19.90.0305".
test.each([
  ['5.3.1990', '05.03.1990'],
  ['5/3/1990', '05.03.1990'],
  ['05 03 1990 r.', '05.03.1990'],
  ['1990-03-05', '05.03.1990'],
  ['05031990', '05.03.1990'],
  ['05.03.90', '05.03.90'],
])('"%s" is written "%s"', (text, written) => expect(maskDate(text)).toBe(written));

// Only what stands before the first blank is read, so an age behind the date does no harm. The
// year needs four digits.
test.each([
  ['05.03.1990', '1990-03-05'],
  ['5.3.1990', '1990-03-05'],
  ['29.02.2024 (0 lat)', '2024-02-29'],
  ['29.02.2023', undefined],
  ['05.13.1990', undefined],
  ['05.03.90', undefined],
  ['05.03', undefined],
  ['05-03-1990', undefined],
  ['ab.cd.efgh', undefined],
])('"%s" is the day %s', (text, day) => {
  const date = parseDottedDate(text);
  expect(date && formatApiDay(date)).toBe(day);
});

// Somebody born on 29 February turns a year older on 1 March when the year has no such day.
test.each([
  ['2000-02-29', '2021-02-28', 20],
  ['2000-02-29', '2021-03-01', 21],
  ['1990-03-05', '2024-03-05', 34],
  ['1990-03-05', '2024-03-04', 33],
])('born on %s, the traveller is on %s %i years old', (birth, day, age) => {
  // The cast is for the type checker alone: year, month and day are all passed on.
  const [one, other] = [birth, day].map((text) => warsawTime(...(text.split('-').map(Number) as [number])));
  expect(one && ageInYears(one, other)).toBe(age);
});

test('a birth date carries the age, unless it is none or still ahead', () => {
  const day = warsawTime(2024, 3, 5);
  expect(ageSuffixText('05.03.2002', day)).toBe('05.03.2002 (22 lata)');
  expect(ageSuffixText('05.03.20', day)).toBe('05.03.20');
  expect(ageSuffixText('06.03.2024', day)).toBe('06.03.2024');
});
