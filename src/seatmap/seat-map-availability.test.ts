/*
 * Asks the availability question through the app's query client, with the test gateway answering.
 */
import { expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { warsawTime } from '#core/time/warsaw-time';
import { gateway } from '#test-gateway';
import { seatMapAvailabilityQuestion } from './seat-map-availability';

function ask(trainNumber: number, departure = warsawTime(2027, 1, 13, 8, 17)) {
  return queryClient.fetchQuery(seatMapAvailabilityQuestion({ trainNumber, departure }));
}

test('the service tells which trains have a seat map on their day', async () => {
  expect(await ask(1002)).toBe(true);
  expect(await ask(1)).toBe(false);
  // It sets out on Friday evening, and not on Saturday.
  expect(await ask(1031, warsawTime(2027, 1, 16, 0, 10))).toBe(true);
});

test('an answer that doesn’t say so means that there is none', async () => {
  // The day in this path comes from the default departure of ask, so both have to change together.
  // The schema turns null into false instead of failing.
  gateway.faults.add({ path: '/gateway/grm/available/1004/20270113', body: { available: null } });
  expect(await ask(1004)).toBe(false);
});
