import { expect, test, vi } from 'vitest';
import { showNotification } from './notifications';

/** The part of a phone that shows notifications. */
const shown: [string, NotificationOptions][] = [];
const worker = Object.assign(new EventTarget(), {
  getRegistration: async () => ({
    showNotification: async (...notification: [string, NotificationOptions]) => void shown.push(notification),
  }),
});
vi.stubGlobal('navigator', { ...navigator, serviceWorker: worker });
vi.stubGlobal('Notification', { permission: 'granted' });

function tap(payload: unknown) {
  worker.dispatchEvent(new MessageEvent('message', { data: { tappedNotification: payload } }));
}

test('a tap runs what the first message with its payload wanted, and only once', async () => {
  const [first, second, other] = [vi.fn(), vi.fn(), vi.fn()];
  const message = { title: 'Zamówienie', body: 'W drodze', payload: '7' };
  await showNotification({ ...message, onTap: first });
  await showNotification({ ...message, onTap: second });
  await showNotification({ ...message, payload: '8', onTap: other });
  expect(shown.map(([title, { tag, data }]) => [title, tag, data])).toEqual([
    ['Zamówienie', '1', '7'],
    ['Zamówienie', '2', '7'],
    ['Zamówienie', '3', '8'],
  ]);

  tap('7');
  tap('7');
  tap('9');
  expect(first).toHaveBeenCalledOnce();
  expect(second).not.toHaveBeenCalled();
  expect(other).not.toHaveBeenCalled();
});
