/*
 * Runs the queue on fake timers, so that the start of each piece of work can be checked to the
 * millisecond.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { inTurns } from './turns';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('work waits for the one before it, and for the pause, even where that fails', async () => {
  const inTurn = inTurns(100);
  const begun: string[] = [];
  const work =
    (name: string, duration: number, fails = false) =>
    () =>
      new Promise<void>((resolve, reject) => {
        begun.push(name);
        setTimeout(fails ? reject : resolve, duration);
      });
  // The expectation is attached before the clock moves, so the rejection is handled when it comes.
  const first = expect(inTurn(work('first', 50, true))).rejects.toBeUndefined();
  const second = inTurn(work('second', 10));
  // The first work fails at 50 and the pause lasts 100 more, so the second begins at 150.
  await vi.advanceTimersByTimeAsync(149);
  expect(begun).toEqual(['first']);
  await vi.advanceTimersByTimeAsync(1);
  expect(begun).toEqual(['first', 'second']);
  await vi.advanceTimersByTimeAsync(10);
  await Promise.all([first, second]);
});

test('work that nobody waits for any more is left out, and takes no pause', async () => {
  const inTurn = inTurns(100);
  const gone = new AbortController();
  const work = vi.fn(async () => 'answer');
  const dropped = inTurn(work, gone.signal);
  const next = inTurn(work);
  gone.abort();
  await expect(dropped).rejects.toThrow('aborted');
  // Nothing moves the fake clock here, so a pause after the dropped work would keep this waiting
  // for ever.
  await expect(next).resolves.toBe('answer');
  expect(work).toHaveBeenCalledTimes(1);
});
