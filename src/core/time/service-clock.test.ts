/*
 * Sets the phone's clock and the gateway's against each other and checks the time the app shows,
 * at once and after the next full minute. The lead that `compareClocks` learns belongs to the
 * module and isn't reset here, so each case starts from what the one before it left behind.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { everyMinute } from './current-minute';
import { compareClocks } from './service-clock';
import { formatHourMinute, now } from './warsaw-time';

afterEach(() => vi.useRealTimers());

/** What the phone's clock shows when a question is asked and when its answer is there. The gateway has given it at 08:15. */
test.each([
  ['fast by 15 minutes', '08:30:00', '08:30:02', '08:15'],
  ['slow by an hour', '07:15:00', '07:15:02', '08:15'],
  ['right, give or take some seconds', '08:15:15', '08:15:20', '08:15'],
  ['right, though the phone has slept meanwhile', '08:14:59', '08:40:30', '08:40'],
])('by a clock that is %s, the app knows what time it is', (_case, askedAt, answeredAt, shown) => {
  const onPhone = (time: string) => Date.parse(`2026-05-10T${time}+0200`);
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: onPhone(answeredAt) });
  const seen: string[] = [];
  onTestFinished(everyMinute(() => seen.push(formatHourMinute(now()))));
  compareClocks('Sun, 10 May 2026 06:15:00 GMT', onPhone(askedAt));
  // An answer without a time leaves the lead as it is.
  compareClocks(null, Date.now());
  expect(formatHourMinute(now())).toBe(shown);
  vi.advanceTimersByTime(61_000);
  // Raises only the last digit, so no `shown` may end in 9.
  expect(seen.at(-1)).toBe(`${shown.slice(0, -1)}${Number(shown.at(-1)) + 1}`);
});
