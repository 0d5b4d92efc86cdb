import { afterEach, expect, test, vi } from 'vitest';
import { compareClocks, onPhoneClock, onServiceClock } from './service-clock';
import { parseServiceDate } from './warsaw-time';

afterEach(() => vi.useRealTimers());

const deadline = parseServiceDate('2026-05-10 08:30:00');

/** What the phone's clock shows when a question is asked and when its answer is there. The gateway has given it at 06:15. */
test.each([
  ['as fast by 15 minutes', '06:30:00', '06:30:02', '08:45'],
  ['as slow by an hour', '05:15:00', '05:15:02', '07:30'],
  ['as right, give or take some seconds', '06:15:15', '06:15:20', '08:30'],
  ['as right, though the phone has slept meanwhile', '06:14:59', '06:40:00', '08:30'],
])('a clock counts %s', (_case, askedAt, now, shown) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`2026-05-10T${now}Z`) });
  compareClocks('Sun, 10 May 2026 06:15:00 GMT', Date.parse(`2026-05-10T${askedAt}Z`));
  compareClocks(null, Date.now());
  const lapse = onPhoneClock(deadline);
  expect(lapse.toPlainTime().round('minute').toString({ smallestUnit: 'minute' })).toBe(shown);
  expect(onServiceClock(lapse).equals(deadline)).toBe(true);
});
