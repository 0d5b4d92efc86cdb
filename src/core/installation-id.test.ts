/*
 * Checks the form of a new installation id, then puts the time back together from its first three
 * groups and compares it with the clock.
 */
import { expect, test } from 'vitest';
import { newInstallationId } from './installation-id';

test('an installation is named by a version-1 UUID of the present time and chance', () => {
  const id = newInstallationId();
  expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-1[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  const [low, middle, high = ''] = id.split('-');
  const steps = BigInt(`0x${high.slice(1)}${middle}${low}`);
  const sinceGregorianCalendar = BigInt(Date.now() - Date.UTC(1582, 9, 15)) * 10_000n;
  // A precision of -3 allows a difference of less than 500 ms.
  expect(Number(sinceGregorianCalendar - steps) / 10_000).toBeCloseTo(0, -3);
  // The last 17 characters hold the random part; the time may be equal in both.
  expect(newInstallationId().slice(-17)).not.toBe(id.slice(-17));
});
