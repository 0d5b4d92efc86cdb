import { expect, test, vi } from 'vitest';
import { useNavigation } from '#core/navigation/screens';
import { followNotifications, showNotification } from './notifications';

/** The part of a phone that shows notifications. */
const shown: [string, NotificationOptions][] = [];
const registration = {
  showNotification: async (...notification: [string, NotificationOptions]) => void shown.push(notification),
};
const worker = Object.assign(new EventTarget(), {
  getRegistration: async () => registration,
  ready: Promise.resolve(registration),
});
vi.stubGlobal('navigator', { ...navigator, serviceWorker: worker });
vi.stubGlobal('Notification', { permission: 'granted' });

function tap(payload: unknown, place = '') {
  worker.dispatchEvent(new MessageEvent('message', { data: { tappedNotification: payload, place } }));
}

const message = { title: 'Zamówienie', body: 'W drodze', payload: '7' };

test('a tap runs what the first message with its payload wanted, and only once', async () => {
  followNotifications();
  const [first, second, other] = [vi.fn(), vi.fn(), vi.fn()];
  await showNotification({ ...message, onTap: first });
  await showNotification({ ...message, onTap: second });
  await showNotification({ ...message, payload: '8', onTap: other });
  expect(shown.map(([title, { data }]) => [title, data.payload])).toEqual([
    ['Zamówienie', '7'],
    ['Zamówienie', '7'],
    ['Zamówienie', '8'],
  ]);
  // One with the tag of another would take its place without a sound.
  expect(new Set(shown.map(([, { tag }]) => tag)).size).toBe(3);

  tap('7');
  tap('7');
  tap('9');
  expect(first).toHaveBeenCalledOnce();
  expect(second).not.toHaveBeenCalled();
  expect(other).not.toHaveBeenCalled();
});

test('a tap leads to its place, also on a notification of an earlier run of the app', () => {
  vi.stubGlobal('history', { state: { depth: 1 }, pushState: () => {}, replaceState: () => {} });
  vi.stubGlobal('location', { pathname: '/mgastrel' });
  tap('order 12', '/mgastrel');
  expect(useNavigation.getState().place).toBe('/mgastrel');
});
