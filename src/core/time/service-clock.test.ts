import { afterEach, expect, test, vi } from 'vitest';
import { compareClocks, onPhoneClock, onServiceClock } from './service-clock';
import { parseServiceDate } from './warsaw-time';

afterEach(() => vi.useRealTimers());

const deadline = parseServiceDate('2026-05-10 08:30:00');

test.each([
  ['2026-05-10T06:30:00Z', '08:45'],
  ['2026-05-10T06:15:20Z', '08:30'],
  ['2026-05-10T05:15:00Z', '07:30'],
])(
  'with %s on a phone while the gateway has 06:15, places that are held until 08:30 lapse there at %s',
  (time, shown) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(time) });
    compareClocks('Sun, 10 May 2026 06:15:00 GMT');
    compareClocks(null);
    const lapse = onPhoneClock(deadline);
    expect(lapse.toPlainTime().toString({ smallestUnit: 'minute' })).toBe(shown);
    expect(onServiceClock(lapse).equals(deadline)).toBe(true);
  },
);
