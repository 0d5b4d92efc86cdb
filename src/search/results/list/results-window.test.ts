import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { exampleConnections } from '#records/connections/example-connections';
import {
  aboveWindow,
  belowWindow,
  fitWindow,
  openWindow,
  reaching,
  showsWholeDay,
  withEarlier,
  withLater,
} from './results-window';

/** One an hour from midnight on. */
function hourly(count: number) {
  return exampleConnections(
    ...Array.from({ length: count }, (_, hour): [string, string] => [`${hour}:00`, `${hour}:45`]),
  );
}

function at(hour: number) {
  return warsawTime(2026, 3, 5, hour);
}

test.each([
  ['before it', 2, 2, 8],
  ['in it', 5, 4, 8],
  ['after it', 9, 4, 10],
  ['nowhere', -1, 4, 8],
])('a window opens as far as the chosen train, which lies %s', (_, place, start, end) => {
  expect(reaching(openWindow(hourly(10), at(4)), place)).toMatchObject({ start, end });
});

test.each([
  [10, at(4), 4, 8],
  [10, at(9), 6, 10],
  [10, at(23), 6, 10],
  [10, 'first', 0, 4],
  [10, 'last', 6, 10],
  [2, 'last', 0, 2],
  [2, at(1), 0, 2],
  [0, at(1), 0, 0],
] as const)(
  'of %i connections, opened at %s, those from %i to %i are shown',
  (count, opening, start, end) => {
    expect(openWindow(hourly(count), opening)).toMatchObject({ start, end });
  },
);

test.each([
  ['stays where it was', { start: 2, end: 8 }, 10, { start: 2, end: 8 }],
  ['moves up when the list gets shorter', { start: 8, end: 12 }, 6, { start: 2, end: 6 }],
  ['fills again when hidden connections return', { start: 0, end: 0 }, 10, { start: 0, end: 4 }],
])('the window %s', (_, window, count, fitted) => {
  expect(fitWindow({ ...window, reachedFirst: false }, count)).toMatchObject(fitted);
});

test('later connections are added until the day ends, and then the next one is offered', () => {
  const window = { start: 0, end: 6, reachedFirst: false };
  expect(belowWindow(window, 7, { hasDayAfter: true })).toBe('later');
  const more = withLater(window, 7);
  expect(more.end).toBe(7);
  expect(belowWindow(more, 7, { hasDayAfter: true })).toBe('nextDay');
  expect(belowWindow(more, 7, { hasDayAfter: false })).toBeUndefined();
  expect([showsWholeDay(window, 7), showsWholeDay(more, 7)]).toEqual([false, true]);
});

test('earlier connections are added until there are none, and then the day before is offered', () => {
  const window = { start: 5, end: 9, reachedFirst: false };
  const more = withEarlier(window);
  expect(more).toMatchObject({ start: 1, end: 9 });
  expect(aboveWindow(more, { hasDayBefore: false })).toBe('earlier');
  const all = withEarlier(more);
  expect(all).toMatchObject({ start: 0, end: 9 });
  expect(aboveWindow(all, { hasDayBefore: true })).toBe('previousDay');
  expect(aboveWindow(all, { hasDayBefore: false })).toBeUndefined();
});

test('a list that opens at its first connection leads further back only where a day comes before', () => {
  const window = openWindow(hourly(5), 'first');
  expect(aboveWindow(window, { hasDayBefore: false })).toBeUndefined();
  expect(aboveWindow(window, { hasDayBefore: true })).toBe('earlier');
});
