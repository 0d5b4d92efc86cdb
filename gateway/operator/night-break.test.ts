import { Temporal } from 'temporal-polyfill';
import { expect, test } from 'vitest';
import { technicalBreak, tradeBreak } from './night-break.ts';

test.each([
  ['2026-03-04T12:00', '2026-03-04T23:45', '2026-03-05T00:30', '2026-03-05T00:30'],
  ['2026-03-05T00:30', '2026-03-04T23:45', '2026-03-05T00:30', '2026-03-05T00:30'],
  ['2026-03-05T00:31', '2026-03-05T23:45', '2026-03-06T00:30', '2026-03-06T00:30'],
  ['2026-02-28T12:00', '2026-02-28T23:45', '2026-03-01T00:30', '2026-03-01T01:00'],
])('at %s the breaks begin at %s and end at %s and %s', (now, from, tradeTo, technicalTo) => {
  const time = Temporal.PlainDateTime.from(now);
  const texts = ({ from, to }: ReturnType<typeof tradeBreak>) => {
    return [from, to].map((bound) => bound.toString({ smallestUnit: 'minute' }));
  };
  expect(texts(tradeBreak(time))).toEqual([from, tradeTo]);
  expect(texts(technicalBreak(time))).toEqual([from, technicalTo]);
});

test('in the night that ends a month the technical break outlasts the trade break', () => {
  const time = Temporal.PlainDateTime.from('2026-03-01T00:45');
  expect(technicalBreak(time).from.toPlainDate().toString()).toBe('2026-02-28');
  expect(tradeBreak(time).from.toPlainDate().toString()).toBe('2026-03-01');
});
