import { afterEach, expect, test, vi } from 'vitest';
import { formatHourMinute, now } from '#core/time/warsaw-time';
import { changeTravel } from '#travel/basket';
import { withDeparture } from '#travel/change-travel';

afterEach(() => vi.useRealTimers());

test.each([
  { chosen: undefined, leaves: '08:15' },
  { chosen: 12, leaves: '12:00' },
])('on a phone an hour fast, who has chosen $chosen leaves at $leaves', async ({ chosen, leaves }) => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-05-10T09:15:00+0200') });
  vi.resetModules();
  const { compareClocks } = await import('#core/time/service-clock');
  const { formBasket } = await import('./form-basket');
  if (chosen) {
    const departure = now().withPlainTime({ hour: chosen });
    const later = changeTravel(formBasket.getState(), 'there', (travel) => withDeparture(travel, departure));
    formBasket.setState(later, true);
  }
  compareClocks('Sun, 10 May 2026 06:15:00 GMT', Date.now());
  expect(formatHourMinute(formBasket.getState().journey.outbound.departure)).toBe(leaves);
});
