import { beforeEach, expect, test, vi } from 'vitest';
import { keepScreenBright } from './bright-screen';

const page = Object.assign(new EventTarget(), { hidden: false });
vi.stubGlobal('document', page);

/** Those that the device has given and not had back. */
let held = 0;
const request = vi.fn(async () => {
  held += 1;
  return {
    release: async () => {
      held -= 1;
    },
  };
});
vi.stubGlobal('navigator', { wakeLock: { request } });

beforeEach(() => {
  held = 0;
  request.mockClear();
  page.hidden = false;
});

/** Lets a browser take the lock away with the page, as it does when the app is left. */
function show(isShown: boolean): void {
  if (!isShown) held = 0;
  page.hidden = !isShown;
  page.dispatchEvent(new Event('visibilitychange'));
}

test('the screen stays bright until it is given back, also after the app was left', async () => {
  const giveBack = keepScreenBright(vi.fn());
  await vi.waitFor(() => expect(held).toBe(1));
  show(false);
  expect(request).toHaveBeenCalledTimes(1);
  show(true);
  await vi.waitFor(() => expect(held).toBe(1));
  giveBack();
  show(true);
  await vi.waitFor(() => expect(held).toBe(0));
  expect(request).toHaveBeenCalledTimes(2);
});

test('a screen that is given back before the device has agreed isn’t kept bright', async () => {
  keepScreenBright(vi.fn())();
  await vi.waitFor(() => expect(request).toHaveResolved());
  await vi.waitFor(() => expect(held).toBe(0));
});

test('a refusal, as with an empty battery, is told', async () => {
  const tell = vi.fn();
  const refusal = new DOMException('', 'NotAllowedError');
  request.mockRejectedValueOnce(refusal);
  keepScreenBright(tell);
  await vi.waitFor(() => expect(tell).toHaveBeenCalledWith(refusal));
});
