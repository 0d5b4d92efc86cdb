import { expect, test, vi } from 'vitest';
import { onEvent } from '#core/event-bus';
import { checkConnectivity } from '#core/gateway/connectivity';
import { isFlagEnabled } from '#core/operator/feature-flags';
import { configuration } from '#core/operator/remote-configuration';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { setLanguage, t } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { referenceTasks } from '#store/reference-update';
import { findUpcoming } from '#store/ticket-lists';
import { gateway } from '#test-gateway';
import { startServices } from './start-services';

// With each full minute the app looks whether it is time for another look.
vi.stubGlobal('document', { documentElement: { dataset: {} } });

test('a start while the gateway is down for ten seconds has everything a minute later', async () => {
  vi.useFakeTimers({
    now: new Date('2024-03-05T12:00:01+01:00'),
    toFake: ['Date', 'setTimeout', 'setInterval'],
  });
  const replaced = new Set<string>();
  onEvent('TableReplacedEvent', (table) => replaced.add(table));
  gateway.faults.add({ path: '*', drop: true });
  void checkConnectivity();
  await setLanguage('en');
  void startServices();
  await vi.advanceTimersByTimeAsync(10_000);

  gateway.faults.clear();
  gateway.faults.add(
    { path: '/gateway/zlm/lang/en.json.json', body: { back: 'Return' } },
    { path: '/gateway/server/public/endpoint/Aktualizacja', status: 503, times: 3 },
  );
  let seconds = 0;
  const state = async () => {
    await vi.advanceTimersByTimeAsync(1_000);
    seconds += 1;
    return [isFlagEnabled('canChangeEmail'), configuration().currentVersion, t('back'), replaced.size];
  };
  await expect
    .poll(state, { interval: 200, timeout: 15_000 })
    .toEqual([true, '3.0.17', 'Return', referenceTasks.length]);
  expect(seconds).toBeLessThan(50);
});

test('whoever logs in later gets their tickets', async () => {
  vi.useRealTimers();
  gateway.beginAnew({ hasTickets: true });
  await startServices();
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  const upcoming = () => findUpcoming(session().userId, now());
  await expect.poll(upcoming, { timeout: 15_000 }).not.toEqual([]);
}, 20_000);
