import { beforeEach, expect, test } from 'vitest';
import { saveSession } from '#core/session/session-store';
import { beginPurchase } from './purchase-store';

const store = beginPurchase();
const chosen = { ...store.getState(), showsConditions: true };

beforeEach(async () => {
  await saveSession({ userId: 1001, lastSessionUserId: 1001 });
  store.setState(chosen, true);
});

test.each([
  { who: 'a traveller whose session has ended', is: { userId: 0 }, finds: true },
  { who: 'whoever comes after a logout', is: { userId: 0, lastSessionUserId: 0 }, finds: false },
  { who: 'somebody else who logs in', is: { userId: 1002, lastSessionUserId: 1002 }, finds: false },
])('$who finds what was put together: $finds', async ({ is, finds }) => {
  await saveSession(is);
  expect(store.getState() === chosen).toBe(finds);
});

test('who logs in goes on with what they have put together', async () => {
  await saveSession({ userId: 0, lastSessionUserId: 0 });
  store.setState(chosen, true);
  await saveSession({ userId: 1001, lastSessionUserId: 1001 });
  expect(store.getState()).toBe(chosen);
});
