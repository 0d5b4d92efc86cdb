import { expect, test } from 'vitest';
import { formatApiMinute, parseServiceDate } from '#core/time/warsaw-time';
import {
  choiceOf,
  type DateLimits,
  datesOf,
  halfHoursOf,
  type PickedDates,
  withDayOfRange,
  withSameDay,
} from './date-choice';

const day = (text: string) => Temporal.PlainDate.from(text);

const year2027: DateLimits = { first: day('2027-01-01'), last: day('2027-12-31'), periods: [] };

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
  ['2027-05-03 10:00', '2027-05-03T10:00'],
  ['2027-05-03 10:01', '2027-05-03T10:30'],
  ['2027-05-03 10:31', '2027-05-03T11:00'],
  ['2027-05-31 23:31', '2027-06-01T00:00'],
  ['2026-12-31 23:45', '2027-01-01T00:00'],
  // The clocks skip the hour after two in the last night of March, and show it twice at the end of October.
  ['2027-03-28 01:45', '2027-03-28T03:00'],
  ['2027-10-31 01:45', '2027-10-31T02:00'],
])('whoever leaves %s as it is departs at %s', (date, departure) => {
  expect(written(datesOf(begin(date), false))).toBe(departure);
});

test('a day on which nothing can be chosen gives way to the next one, and after the last one to that', () => {
  const period = { from: parseServiceDate('2027-05-10 15:00'), to: parseServiceDate('2027-05-12 08:00') };
  const limits = { ...year2027, periods: [period] };
  const chosen = ['2026-11-30', '2027-05-10', '2027-05-12', '2027-05-13'].map((date) =>
    begin(date, undefined, limits).firstDay.toString(),
  );
  expect(chosen).toEqual(['2027-05-10', '2027-05-10', '2027-05-12', '2027-05-12']);
});

test('without half hours, a day stays the same until midnight', () => {
  const choice = begin('2027-05-03 23:45', '2027-05-04 23:59', year2027, false);
  expect(written(datesOf(choice, true))).toBe('2027-05-03T00:00 - 2027-05-04T00:00');
});

test('two taps make a range in either order, and a third begins a new one', () => {
  const steps = ['2027-05-10', '2027-05-10', '2027-05-05', '2027-05-20'];
  let choice = begin('2027-05-01 08:00', '2027-05-02 17:10');
  const ranges = steps.map((step) => {
    choice = withDayOfRange(choice, day(step));
    return written(datesOf(choice, true));
  });
  expect(ranges).toEqual([
    '2027-05-10T08:00',
    '2027-05-10T08:00',
    '2027-05-05T08:00 - 2027-05-10T17:30',
    '2027-05-20T08:00',
  ]);
});

test('a return on the same day follows the first day until another one is tapped', () => {
  const sameDay = withSameDay(
    withDayOfRange(begin('2027-05-01 08:00', '2027-05-02 17:00'), day('2027-05-10')),
    true,
  );
  expect(written(datesOf(sameDay, true))).toBe('2027-05-10T08:00 - 2027-05-10T17:00');
  const longer = withDayOfRange(sameDay, day('2027-05-12'));
  expect(longer.isSameDay).toBe(false);
  expect(written(datesOf(longer, true))).toBe('2027-05-10T08:00 - 2027-05-12T17:00');
});

test('a return that would come before the departure moves to its day', () => {
  const choice = begin('2027-05-03 23:45', '2027-05-03 20:00');
  expect(choice.isSameDay).toBe(true);
  expect(written(datesOf(choice, true))).toBe('2027-05-04T00:00 - 2027-05-04T20:00');
});

test('a day offers the half hours that its clocks show', () => {
  expect(halfHoursOf(day('2027-05-03')).slice(-2)).toEqual(['23:00', '23:30']);
  expect([halfHoursOf(day('2027-05-03')).length, halfHoursOf(day('2027-10-31')).length]).toEqual([48, 48]);
  expect(halfHoursOf(day('2027-03-28')).slice(2, 6)).toEqual(['01:00', '01:30', '03:00', '03:30']);
});
