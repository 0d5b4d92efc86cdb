import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { defaultConfiguration } from '#records/app-configuration';
import { replaceAll } from '#store/table';
import { configurations } from '#store/tables/tables';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import {
  configuration,
  loadConfiguration,
  startConfigurationTimers,
  updateConfiguration,
  useConfiguration,
} from './remote-configuration';

const path = '/gateway/zlm/configuration/pl';

function forget(): void {
  useConfiguration.setState(useConfiguration.getInitialState());
}

beforeEach(async () => {
  await replaceAll(configurations, []);
  forget();
});
afterEach(() => {
  vi.useRealTimers();
});

test('a start without an answer knows the configuration of last time, but not whether the app is still stopped', async () => {
  gateway.faults.add({ path, merge: { minimumVersion: '9.0.0', appStop: true, appStopReason: 'Umbau' } });
  await updateConfiguration();
  const downloaded = configuration();
  expect(downloaded).toMatchObject({ minimumVersion: '9.0.0', appStop: true, operatorCity: 'Warszawa' });

  forget();
  await loadConfiguration();
  const known = { ...downloaded, appStop: false };
  expect(JSON.parse(JSON.stringify(configuration()))).toEqual(JSON.parse(JSON.stringify(known)));
});

test.each([
  { drop: true },
  { status: 503 },
  { text: '{"minimumVersion": "9.0.0"' },
  { merge: { appStop: 'yes' } },
])('after a download that ends with %j the stored configuration stays', async (fault) => {
  await updateConfiguration();
  gateway.faults.add({ path, ...fault });
  await updateConfiguration();
  expect(configuration().currentVersion).toBe('3.0.17');
  forget();
  await loadConfiguration();
  expect(configuration().currentVersion).toBe('3.0.17');
});

test('what was stored last never takes the place of what has been downloaded', async () => {
  await replaceAll(configurations, [{ ...defaultConfiguration, appStop: true }]);
  const loading = loadConfiguration();
  await Promise.all([updateConfiguration(), loading]);
  await loadConfiguration();
  expect(configuration()).toMatchObject({ appStop: false, currentVersion: '3.0.17' });
});

test('an answer in the language that was left comes too late', async () => {
  gateway.faults.add({ path, delay: 50, merge: { currentVersionRemarks: 'Po polsku' } });
  const inPolish = updateConfiguration();
  await setLanguage('en');
  await updateConfiguration();
  await inPolish;
  expect(requestsTo('/configuration/en')).toHaveLength(1);
  expect(configuration().currentVersionRemarks).not.toBe('Po polsku');
  await setLanguage('pl');
});

test('without any configuration the defaults count, which let the app run', async () => {
  gateway.faults.add({ path, drop: true });
  await loadConfiguration();
  await updateConfiguration();
  expect(configuration()).toEqual(defaultConfiguration);
  expect(configuration()).toMatchObject({
    minimumVersion: '0.0.1',
    appStop: false,
    carbonFootprintCarBase: 102,
  });
});

test('the state of the breaks follows the clock, and the gateway is asked every ten minutes', async () => {
  vi.stubGlobal('document', { hidden: false });
  vi.useFakeTimers({
    now: new Date('2024-03-05T23:39:30+01:00'),
    toFake: ['Date', 'setTimeout', 'setInterval'],
  });
  const seen: string[] = [];
  const stop = useConfiguration.subscribe(({ tradeBreak: { active, close } }) => {
    seen.push(`${new Date().toISOString().slice(11, 16)} ${active ? 'active' : close ? 'close' : 'open'}`);
  });
  gateway.faults.add({ path, drop: true });
  startConfigurationTimers();
  await vi.advanceTimersByTimeAsync(9 * 60_000);
  stop();
  expect(seen).toEqual(['22:40 close', '22:41 open', '22:45 active']);
  expect(requestsTo(path)).toEqual([]);
  await vi.advanceTimersByTimeAsync(2 * 60_000);
  expect(requestsTo(path)).not.toEqual([]);

  // While a phone sleeps, its timers rest.
  gateway.faults.clear();
  await updateConfiguration();
  const asked = requestsTo(path).length;
  vi.setSystemTime('2024-03-07T20:00:00+01:00');
  dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(requestsTo(path).length).toBeGreaterThan(asked));
});
