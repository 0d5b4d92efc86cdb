import { afterEach, expect, test, vi } from 'vitest';
import { gateway, holdNextAnswer } from '#test-gateway';
import { fetchMissingTables } from './fetch-tables';
import { count } from './table';
import { offers } from './tables/offer-tables';
import { saleDiscounts } from './tables/reference-tables';

afterEach(() => void vi.useRealTimers());

test('a tap fetches what the device lacks, and nothing else', async () => {
  await fetchMissingTables([saleDiscounts]);
  expect(await count(saleDiscounts)).toBeGreaterThan(0);
  gateway.faults.add({ path: '/gateway/*', drop: true });
  await fetchMissingTables([saleDiscounts]);
  await expect(fetchMissingTables([saleDiscounts, offers])).rejects.toMatchObject({ kind: 'noConnection' });
  gateway.faults.clear();
});

test('nobody waits for ever, and what came too late is there for the next tap', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const deliver = holdNextAnswer();
  const tap = expect(fetchMissingTables([offers])).rejects.toMatchObject({ kind: 'noConnection' });
  await vi.waitFor(() => expect(vi.getTimerCount()).toBeGreaterThan(0));
  vi.advanceTimersByTime(15_000);
  await tap;
  deliver();
  await vi.waitFor(async () => expect(await count(offers)).toBeGreaterThan(0));
});
