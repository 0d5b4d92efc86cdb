import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import { type BreakKind, defaultConfiguration, saleBreak } from './app-configuration';

function breakAt(now: string, kind: BreakKind, configuration = defaultConfiguration): string {
  const { from, to, active, close } = saleBreak(configuration, kind, parseServiceDate(now));
  const bounds = [from, to].map((time) => time.toPlainDateTime().toString({ smallestUnit: 'minute' }));
  return [...bounds, active && 'active', close && 'close'].filter(Boolean).join(' ');
}

test.each([
  ['2024-03-05 12:00:00', '2024-03-05T23:45 2024-03-06T00:30'],
  ['2024-03-05 23:40:00', '2024-03-05T23:45 2024-03-06T00:30'],
  ['2024-03-05 23:40:01', '2024-03-05T23:45 2024-03-06T00:30 close'],
  ['2024-03-05 23:41:01', '2024-03-05T23:45 2024-03-06T00:30'],
  ['2024-03-05 23:45:00', '2024-03-05T23:45 2024-03-06T00:30 active'],
  ['2024-03-06 00:30:00', '2024-03-05T23:45 2024-03-06T00:30 active'],
  ['2024-03-06 00:30:01', '2024-03-05T23:45 2024-03-06T00:30'],
  ['2024-03-06 01:00:00', '2024-03-06T23:45 2024-03-07T00:30'],
])('at %s the sale pauses %s', (now, expected) => {
  expect(breakAt(now, 'trade')).toBe(expected);
  expect(breakAt(now, 'technical')).toBe(expected);
});

test.each([
  ['2024-02-29 23:50:00', '2024-02-29T23:45 2024-03-01T01:00 active'],
  ['2024-03-01 00:45:00', '2024-02-29T23:45 2024-03-01T01:00 active'],
  ['2024-12-31 12:00:00', '2024-12-31T23:45 2025-01-01T01:00'],
])('in the night that ends a month the services rest longer than the sale: at %s %s', (now, expected) => {
  expect(breakAt(now, 'technical')).toBe(expected);
  expect(breakAt(now, 'trade')).toContain('T00:30');
});

test('a published break wins over the usual one', () => {
  const configuration = {
    ...defaultConfiguration,
    tradeBreakFrom: parseServiceDate('2024-03-05 20:00:00'),
    tradeBreakTo: parseServiceDate('2024-03-05 22:00:00'),
  };
  expect(breakAt('2024-03-05 21:00:00', 'trade', configuration)).toBe(
    '2024-03-05T20:00 2024-03-05T22:00 active',
  );
  expect(breakAt('2024-03-05 21:00:00', 'technical', configuration)).toBe(
    '2024-03-05T23:45 2024-03-06T00:30',
  );
});
