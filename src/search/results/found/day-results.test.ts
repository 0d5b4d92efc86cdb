import { expect, test } from 'vitest';
import { formatHourMinute, warsawTime } from '#core/time/warsaw-time';
import { dayResults } from './day-results';
import { exampleConnections } from './example-connections';

test('the results are those that have not left yet, by their arrival', () => {
  const found = exampleConnections(['07:59', '09:00'], ['08:00', '12:00'], ['08:30', '11:00']);
  const results = dayResults(found, warsawTime(2026, 3, 5, 8));
  expect(results.map(({ departure }) => formatHourMinute(departure))).toEqual(['08:30', '08:00']);
});
