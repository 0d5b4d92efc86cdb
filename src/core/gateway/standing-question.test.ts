/*
 * Runs `standingQuestion` on fake timers, with answers collected in `taken` and a question that
 * fails until a test lets it succeed. The cases cover what ends a pause: its time, a return to the
 * front, a new asking, or the gateway being back. The connection is reset to `online` before each
 * test, as it decides whether a failed question waits for a timer or for the gateway.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gatewayHasAnswered, useGatewayState } from './gateway-state';
import { standingQuestion } from './standing-question';

const taken: string[] = [];
const failing = async () => Promise.reject(new Error('Not now'));

beforeEach(() => {
  vi.useFakeTimers();
  // `take` pushes into this same array, so it is emptied in place.
  taken.length = 0;
  useGatewayState.setState({ connection: 'online' });
});
afterEach(() => {
  vi.useRealTimers();
});

function take(answer: string): void {
  taken.push(answer);
}

test('only the answer to the newest asking counts, whichever comes first', async () => {
  const delays = [200, 100];
  const ask = standingQuestion(
    () =>
      new Promise<string>((resolve) => {
        const delay = delays.shift();
        setTimeout(() => resolve(`after ${delay}`), delay);
      }),
    take,
  );
  // The second asking aborts the first. At 100 ms its answer is taken; at 200 ms the first one
  // still resolves, but its signal is aborted and the answer is dropped.
  void ask();
  void ask();
  await vi.advanceTimersByTimeAsync(200);
  expect(taken).toEqual(['after 100']);
});

test('a question that fails is asked again, later and later, until it is answered', async () => {
  const asked = vi.fn<() => Promise<string>>(failing);
  // The promise settles with the first attempt even though that fails, so awaiting it needs no
  // timer to advance.
  await standingQuestion(asked, take)();
  expect(asked).toHaveBeenCalledTimes(1);
  // The pause starts at 5 s and doubles: attempts at 0, 5 and 15 s make three, and the next is not
  // due before 35 s.
  await vi.advanceTimersByTimeAsync(16_000);
  expect(asked).toHaveBeenCalledTimes(3);
  asked.mockResolvedValue('at last');
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(asked).toHaveBeenCalledTimes(4);
  expect(taken).toEqual(['at last']);
});

test('it is asked again at once when the app comes back to the front', async () => {
  const device = { hidden: true };
  vi.stubGlobal('document', device);
  const asked = vi.fn<() => Promise<string>>(failing);
  await standingQuestion(asked, take)();
  // By now the pauses have grown to their limit of 300 s, so advancing by 0 below can't reach the
  // next one by time alone.
  await vi.advanceTimersByTimeAsync(600_000);
  asked.mockClear();
  asked.mockResolvedValue('at the front');
  dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(0);
  expect(taken).toEqual([]);
  device.hidden = false;
  dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(0);
  expect(taken).toEqual(['at the front']);
});

test('one that is asked anew is not repeated for the earlier failure', async () => {
  const asked = vi.fn<() => Promise<string>>(failing);
  const ask = standingQuestion(asked, take);
  await ask();
  asked.mockResolvedValue('now');
  await ask();
  // Long enough for the 5 s pause of the first failure to end; its signal is aborted by then, so
  // nothing is asked.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(taken).toEqual(['now']);
});

test('without a way to the gateway it rests until there is one, and is then asked at once', async () => {
  useGatewayState.setState({ connection: 'noInternet' });
  const asked = vi.fn<() => Promise<string>>(failing);
  await standingQuestion(asked, take)();
  // Offline, the question has no pause of its own that could run out, so even an hour brings no
  // second attempt.
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(asked).toHaveBeenCalledTimes(1);
  asked.mockResolvedValue('back');
  gatewayHasAnswered();
  await vi.advanceTimersByTimeAsync(0);
  expect(taken).toEqual(['back']);
});
