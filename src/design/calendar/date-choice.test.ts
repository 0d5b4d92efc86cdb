/*
 * Checks the way from given dates to a choice of days and times, through taps that change it, and
 * back to dates. `begin` builds a choice and `written` turns the resulting dates into one text to
 * compare. The present is handed over as a fixed date where a test needs one, so the clock of the
 * machine plays no part.
 */
import { expect, test } from 'vitest';
import { formatApiMinute, parseServiceDate } from '#core/time/warsaw-time';
import {
  choiceOf,
  type DateLimits,
  datesOf,
  halfHoursOf,
  type PickedDates,
  withDayOfRange,
} from './date-choice';

const day = (text: string) => Temporal.PlainDate.from(text);

const year2027: DateLimits = { first: day('2027-01-01'), last: day('2027-12-31'), periods: [] };

/**
 * A missing second date becomes an empty list that `flatMap` drops, so a single date is written
 * without " - ".
 */
function written({ firstDate, secondDate }: PickedDates): string {
  return [firstDate, secondDate]
    .flatMap((date) => date ?? [])
    .map(formatApiMinute)
    .join(' - ');
}

function begin(first: string, second?: string, limits = year2027, withTime = true) {
  const dates = {
    firstDate: parseServiceDate(first),
    secondDate: second ? parseServiceDate(second) : undefined,
  };
  return choiceOf(dates, withTime, limits);
}

test.each([
  ['2027-05-03 13:34', undefined, '2027-05-03T13:34'],
  ['2027-05-03 23:45', '2027-05-06 08:10', '2027-05-03T23:45 - 2027-05-06T08:10'],
  ['2027-05-03 13:34', '2027-05-03 17:00', '2027-05-03T13:34 - 2027-05-03T17:00'],
])('whoever leaves %s and %s as they are travels then', (first, second, dates) => {
  expect(written(datesOf(begin(first, second)))).toBe(dates);
});

test('a day on which nothing can be chosen gives way to the next one, and after the last one to that', () => {
  // Only the days of a period count, not its hours: 10 May is selectable despite 15:00, and 12 May
  // despite 08:00. 30 November is first moved up to 1 January, then on to 10 May. From 13 May the
  // search finds nothing up to 31 December, so it turns back to 12 May.
  const period = { from: parseServiceDate('2027-05-10 15:00'), to: parseServiceDate('2027-05-12 08:00') };
  const limits = { ...year2027, periods: [period] };
  const chosen = ['2026-11-30', '2027-05-10', '2027-05-12', '2027-05-13'].map((date) =>
    begin(date, undefined, limits).firstDay.toString(),
  );
  expect(chosen).toEqual(['2027-05-10', '2027-05-10', '2027-05-12', '2027-05-12']);
});

test('without half hours, a day stays the same until midnight', () => {
  const choice = begin('2027-05-03 23:45', '2027-05-04 23:59', year2027, false);
  expect(written(datesOf(choice))).toBe('2027-05-03T00:00 - 2027-05-04T00:00');
});

// Times stay with their place, not with the day tapped. In the wrong order, 10 May drops the
// return on 5 May and passes the turn on; 7 May is earlier, so it becomes the first day with
// 08:00, and 10 May the second with 17:10.
test.each([
  ['there and back', 'first', ['2027-05-04', '2027-05-06'], '2027-05-04T08:00 - 2027-05-06T17:10'],
  ['there, the same day', 'first', ['2027-05-04', '2027-05-04'], '2027-05-04T08:00 - 2027-05-04T17:10'],
  ['there, before the day back', 'first', ['2027-05-04'], '2027-05-04T08:00 - 2027-05-05T17:10'],
  ['there, after the day back', 'first', ['2027-05-10'], '2027-05-10T08:00'],
  [
    'two days in the wrong order',
    'first',
    ['2027-05-10', '2027-05-07'],
    '2027-05-07T08:00 - 2027-05-10T17:10',
  ],
  ['back', 'second', ['2027-05-10', '2027-05-12'], '2027-05-03T08:00 - 2027-05-12T17:10'],
  ['back, before the day there', 'second', ['2027-05-01'], '2027-05-01T08:00 - 2027-05-05T17:10'],
] as const)('of two days, taps change the one whose turn it is: %s', (_, next, taps, dates) => {
  const start = choiceOf(
    { firstDate: parseServiceDate('2027-05-03 08:00'), secondDate: parseServiceDate('2027-05-05 17:10') },
    true,
    year2027,
    next,
  );
  const choice = taps.reduce((chosen, tap) => withDayOfRange(chosen, day(tap)), start);
  expect(written(datesOf(choice))).toBe(dates);
});

test('a return that would come before the departure moves to its day', () => {
  // The first day is the lower limit for the second, so 2 May becomes 3 May while 20:00 is kept.
  const choice = begin('2027-05-03 10:00', '2027-05-02 20:00');
  expect(written(datesOf(choice))).toBe('2027-05-03T10:00 - 2027-05-03T20:00');
});

test('a day offers the half hours that its clocks show', () => {
  const ahead = (text: string) => halfHoursOf(day(text), parseServiceDate('2027-01-01'));
  expect(ahead('2027-05-03').slice(-2)).toEqual(['23:00', '23:30']);
  expect([ahead('2027-05-03').length, ahead('2027-10-31').length]).toEqual([48, 48]);
  // 02:00 and 02:30 don't exist in this night and turn into 03:00 and 03:30, which are then listed
  // once.
  expect(ahead('2027-03-28').slice(2, 6)).toEqual(['01:00', '01:30', '03:00', '03:30']);
});

test('today offers no time that has passed, and takes none over from another day', () => {
  const present = parseServiceDate('2027-05-03 22:10');
  expect(halfHoursOf(day('2027-05-03'), present)).toEqual(['22:30', '23:00', '23:30']);
  const [today, tomorrow] = ['2027-05-03', '2027-05-04'].map((date) => {
    // At 22:10, 08:00 has passed today and gives way to the present minute itself, not to the next
    // half hour.
    const choice = { ...begin('2027-05-05 08:00'), firstDay: day(date) };
    return written(datesOf(choice, present));
  });
  expect([today, tomorrow]).toEqual(['2027-05-03T22:10', '2027-05-04T08:00']);
});

test('on the day of the way there, nobody comes back before they leave', () => {
  const choice = begin('2027-05-03 17:10', '2027-05-04 00:00');
  // Midnight would now lie before the departure at 17:10, so the return takes over that time; both
  // may be equal.
  const sameDay = { ...choice, secondDay: choice.firstDay };
  expect(written(datesOf(sameDay, parseServiceDate('2027-05-01')))).toBe(
    '2027-05-03T17:10 - 2027-05-03T17:10',
  );
});
