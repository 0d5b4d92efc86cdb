/*
 * Checks that a noted route comes back unchanged for the user who noted it and for less than a
 * day, and that a full storage doesn't make noteRoute throw. The first test reads the same note
 * again after each change of the session or the clock.
 */
import * as v from 'valibot';
import { afterEach, expect, test, vi } from 'vitest';
import { saveSession } from '#core/session/session-store';
import { trainStop } from '#records/tickets/train-stop';
import { knownRoute, noteRoute } from './known-routes';

afterEach(() => void vi.useRealTimers());

const stop = v.parse(trainStop, {
  nazwaStacji: 'Kraków Główny',
  kodStacji: '5100028',
  peron: 'IV',
  dataPrzyjazdu: 'Wed Jan 13 07:51:00 CET 2027',
});
const stops = { from: stop, between: [], to: stop };

test('what was known of a train is there for a day, for the same traveller only', async () => {
  // Only the date is faked, so timers that saveSession may wait for still run.
  vi.useFakeTimers({ toFake: ['Date'] });
  await saveSession({ userId: 7, lastSessionUserId: 7 });
  const at = Date.now();
  noteRoute('3001', stops);
  noteRoute('3002', stops);
  // The note is still found with userId 0, as the wallet goes on belonging to user 7.
  await saveSession({ userId: 0 });
  expect(knownRoute('3001')).toEqual({ at, stops });
  expect(knownRoute('3003')).toBeUndefined();

  await saveSession({ userId: 8, lastSessionUserId: 8 });
  expect(knownRoute('3001')).toBeUndefined();
  await saveSession({ userId: 7, lastSessionUserId: 7 });
  // After exactly 24 hours a route is already too old: the end of its lifetime doesn't count.
  vi.setSystemTime(at + 24 * 3_600_000);
  expect(knownRoute('3001')).toBeUndefined();
  // By a clock that has been set back, it would be as of this minute for hours.
  vi.setSystemTime(at - 3_600_000);
  expect(knownRoute('3001')).toBeUndefined();
});

test('a phone without room for it shows the route all the same', () => {
  vi.spyOn(localStorage, 'setItem').mockImplementationOnce(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  expect(() => noteRoute('3001', stops)).not.toThrow();
});
