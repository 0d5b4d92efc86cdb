import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { type FeatureFlag, featureFlags } from './feature-flags';

const path = '/gateway/zlm/options/vantu';

/** The flags as they are after the next start of the app, which knows no list yet. */
async function startAgain() {
  vi.resetModules();
  const { isFlagEnabled, startFeatureFlags, updateFlags } = await import('./feature-flags');
  const switchedOn = () => (Object.keys(featureFlags) as FeatureFlag[]).filter(isFlagEnabled);
  return { isFlagEnabled, startFeatureFlags, switchedOn, updateFlags };
}

beforeEach(() => localStorage.clear());
afterEach(() => {
  vi.useRealTimers();
});

test('until a list has been read, flags are as they were built in, some from a day in Warsaw on', async () => {
  const { isFlagEnabled } = await startAgain();
  expect(isFlagEnabled('pdfTicketEnabled')).toBe(true);
  expect(isFlagEnabled('canChangeEmail')).toBe(false);
  vi.setSystemTime('2023-12-11T23:59:59+01:00');
  expect(isFlagEnabled('guideDogDisabledDate')).toBe(false);
  vi.setSystemTime('2023-12-12T00:00:00+01:00');
  expect(isFlagEnabled('guideDogDisabledDate')).toBe(true);
});

test("the operator's list decides every flag, and is remembered for a start without an answer", async () => {
  const options = ['canChangeEmail', 'unknownFlag', 'guideDogDisabledDate'];
  gateway.faults.add({ path, body: { options }, times: 1 }, { path, drop: true });
  const first = await startAgain();
  vi.setSystemTime('2023-01-01T00:00:00+01:00');
  await first.updateFlags();
  expect(first.switchedOn()).toEqual(['canChangeEmail', 'guideDogDisabledDate']);

  const second = await startAgain();
  expect(second.switchedOn()).toContain('pdfTicketEnabled');
  second.startFeatureFlags();
  expect(second.switchedOn()).toEqual(['canChangeEmail', 'guideDogDisabledDate']);
});

test.each([
  { drop: true },
  { status: 503 },
  { text: '<html>' },
  { body: ['canChangeEmail'] },
  { body: { options: [] } },
])('the answer %j changes nothing where no list is remembered', async (fault) => {
  gateway.faults.add({ path, ...fault });
  const { switchedOn, updateFlags } = await startAgain();
  const before = switchedOn();
  await updateFlags();
  expect(switchedOn()).toEqual(before);
});

test('the list of a traveller who has left comes too late', async () => {
  gateway.faults.add({ path, delay: 50, body: { options: ['canChangeEmail'] }, times: 1 });
  const { startFeatureFlags, switchedOn, updateFlags } = await startAgain();
  startFeatureFlags();
  await updateFlags();
  const ofTheNextOne = switchedOn();
  await new Promise((resolve) => setTimeout(resolve, 80));
  expect(switchedOn()).toEqual(ofTheNextOne);
  expect(ofTheNextOne).toContain('pdfTicketEnabled');
});

test('the list is asked for at the start, when the traveller changes, and every ten minutes', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const { startFeatureFlags, isFlagEnabled } = await startAgain();
  const { eventBusFire } = await import('#core/event-bus');
  const asked = () => requestsTo(path).length;

  startFeatureFlags();
  await expect.poll(() => isFlagEnabled('canChangeEmail')).toBe(true);
  expect(asked()).toBe(1);
  eventBusFire('SessionStartedEvent');
  await expect.poll(asked).toBe(2);
  eventBusFire('SessionEndedEvent');
  await expect.poll(asked).toBe(3);
  await vi.advanceTimersByTimeAsync(600_000);
  await expect.poll(asked).toBe(4);
});
