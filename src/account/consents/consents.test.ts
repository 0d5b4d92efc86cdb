import { beforeEach, expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { logIn } from '#core/session/session';
import { settings, storeUserSetting } from '#core/settings';
import { type Consent, consentTypes } from '#records/consent';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { isApproved, setConsentApproval } from './consents';

const path = '*/detail/consents';

/** What the app holds for true. */
function shown(): readonly Consent[] | undefined {
  return queryClient.getQueryData(['consents']);
}

function readAgain(): Promise<void> {
  return queryClient.invalidateQueries({ queryKey: ['consents'], refetchType: 'all' });
}

beforeEach(async () => {
  gateway.beginAnew();
  queryClient.clear();
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  await storeUserSetting('notifications', true);
});

test('a consent is given with the version that the traveller was shown', async () => {
  await setConsentApproval('electronicInvoices', false);
  await setConsentApproval('profiling', true);
  const sent = await Promise.all(requestsTo('/detail/consents').map((request) => request.clone().text()));
  expect(sent.filter((body) => body !== '').map((body) => JSON.parse(body).consents)).toEqual([
    [{ approval: false, consentTypeId: consentTypes.electronicInvoices, version: 2, notes: '', id: 0 }],
    [{ approval: true, consentTypeId: consentTypes.profiling, version: 0, notes: '', id: 0 }],
  ]);
  expect([isApproved(shown(), 'electronicInvoices'), isApproved(shown(), 'profiling')]).toEqual([
    false,
    true,
  ]);
});

test.each([
  { fault: { status: 400, body: { message: 'Nie dzisiaj' } }, kind: 'service' },
  { fault: { drop: true }, kind: 'noConnection' },
  { fault: { text: '<html>' }, kind: 'malformed' },
])('after $fault a consent is what it was, and the reason is told', async ({ fault, kind }) => {
  gateway.faults.add({ path, method: 'POST', ...fault });
  await expect(setConsentApproval('notifications', false)).rejects.toMatchObject({ kind });
  expect(isApproved(shown(), 'notifications')).toBe(true);
  expect(settings().notifications).toBe(true);
});

test('a consent that was taken back counts as such although the answer was lost', async () => {
  gateway.faults.add({ path, method: 'POST', dropAnswer: true });
  await setConsentApproval('notifications', false);
  expect(isApproved(shown(), 'notifications')).toBe(false);
  expect(settings().notifications).toBe(false);
});

test('without the consent to notifications there are none, once the app hears that it was taken back', async () => {
  await setConsentApproval('profiling', true);
  gateway.faults.add({ path, method: 'GET', drop: true }, { path, method: 'POST', dropAnswer: true });
  await expect(setConsentApproval('notifications', false)).rejects.toMatchObject({ kind: 'noConnection' });
  expect(settings().notifications).toBe(true);
  gateway.faults.clear();
  await readAgain();
  expect(settings().notifications).toBe(false);
});

test('what one traveller has taken back changes no setting of the next one', async () => {
  await setConsentApproval('notifications', false);
  gateway.faults.add({ path, method: 'GET', delay: 50, times: 1 });
  void readAgain();
  await logIn('maximiliane.hohenstein@example.com', 'Gleis9-Wagen12!');
  await storeUserSetting('notifications', true);
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(settings().notifications).toBe(true);
});
