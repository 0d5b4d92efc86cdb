/*
 * Plays through the life of the noted trains: none at first, then a purchase, a log-out, a
 * forgotten user, a new log-in and a removal. After each step it asks hasTrainSoon hour by hour,
 * as a fresh start of the app would.
 */
import * as v from 'valibot';
import { afterEach, expect, test, vi } from 'vitest';
import { saveSession } from '#core/session/session-store';
import { formatApiDate, now } from '#core/time/warsaw-time';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { removeTicketGroup, storeTicketGroup } from '#store/ticket-store';
import { followTrains } from './follow-trains';
import { hasTrainSoon } from './noted-times';

afterEach(() => void vi.useRealTimers());

const hour = 3_600_000;
const start = now();
const inHours = (hours: number) => formatApiDate(start.add({ hours }));

/** A journey there, and back two days later. */
const ticket = {
  biletRodzaj: 1,
  transakcjaNr: 1,
  odcinki: [
    { wyjazdData: inHours(30), przyjazdData: inHours(33) },
    { wyjazdData: inHours(78), przyjazdData: inHours(81) },
  ],
};
const purchase = { userId: 7, tickets: v.parse(purchasedTickets, [ticket]) };

/** In which of the next hours the form has room for a train, when the app starts then. */
function hoursWithTrain(): number[] {
  // Ninety hours reach past the last arrival, 81 hours from the start.
  const hours = Array.from({ length: 90 }, (_, hours) => hours);
  vi.useFakeTimers({ toFake: ['Date'] });
  const found = hours.filter((hours) => {
    // The extra millisecond settles the borders, as a departure exactly one day ahead does not
    // count yet.
    vi.setSystemTime(start.epochMilliseconds + hours * hour + 1);
    return hasTrainSoon();
  });
  vi.useRealTimers();
  return found;
}

const from = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, place) => first + place);

test('a start knows without the database when the traveller has a train, and nobody else learns of it', async () => {
  await saveSession({ userId: 7, lastSessionUserId: 7 });
  followTrains();
  expect(hoursWithTrain()).toEqual([]);

  await storeTicketGroup(purchase);
  // The first train leaves after 30 hours and arrives after 33, so it shows from hour 6 (30 − 24)
  // to hour 32; the way back from 78 − 24 = 54 to 80. That makes 27 + 27 = 54 hours. Noting runs
  // in the background, hence the polling.
  await expect.poll(hoursWithTrain).toEqual([...from(6, 32), ...from(54, 80)]);
  await saveSession({ userId: 0 });
  // Logged out, the wallet still belongs to the last user, so the trains stay.
  expect(hoursWithTrain()).toHaveLength(54);

  await saveSession({ lastSessionUserId: 0 });
  // No polling here: the changed user alone must hide the trains, whether or not the note is
  // rewritten yet.
  expect(hoursWithTrain()).toEqual([]);
  await expect.poll(() => localStorage.getItem('trains')).toBe('{"userId":0,"times":[]}');

  await saveSession({ userId: 7, lastSessionUserId: 7 });
  await expect.poll(hoursWithTrain).toHaveLength(54);
  await removeTicketGroup(purchase);
  await expect.poll(hoursWithTrain).toEqual([]);
});
