import { beforeEach, expect, test, vi } from 'vitest';
import { database } from '#store/connection/database';
import { saveSession } from './session/session-store';
import { loadSettings, settings, storeUserSetting, useSettings } from './settings';

function become(userId: number) {
  return saveSession({ userId }).then(loadSettings);
}

beforeEach(async () => {
  await database.run('DELETE FROM Settings');
  await become(0);
});

test('a new installation has every setting at its default, and the language of the device', () => {
  expect(settings()).toEqual({
    uuid: '',
    isTermConditionsAccepted: false,
    theme: '',
    dark_mode_auto: false,
    language: 'pl',
    app_version: '',
    notifications: false,
  });
});

test('travellers have settings of their own, and otherwise those that were made for everybody', async () => {
  await storeUserSetting('theme', 'dark');
  await become(1001);
  expect(settings().theme).toBe('dark');
  await storeUserSetting('theme', 'contrast');
  await storeUserSetting('notifications', true);
  await storeUserSetting('isTermConditionsAccepted', true, { forEverybody: true });
  expect(settings().theme).toBe('contrast');

  await become(1002);
  expect(settings()).toMatchObject({ theme: 'dark', notifications: false, isTermConditionsAccepted: true });
  await become(1001);
  expect(settings()).toMatchObject({ theme: 'contrast', notifications: true });
  await storeUserSetting('notifications', false);
  await become(1001);
  expect(settings().notifications).toBe(false);
});

test('the look stays when a session ends by itself, and goes when its traveller logs out', async () => {
  await saveSession({ userId: 1001, lastSessionUserId: 1001 });
  await storeUserSetting('theme', 'contrast');
  await become(0);
  expect(settings().theme).toBe('contrast');
  await storeUserSetting('dark_mode_auto', true);
  await saveSession({ lastSessionUserId: 0 });
  await loadSettings();
  expect(settings()).toMatchObject({ theme: '', dark_mode_auto: false });
});

test('stored values that nobody knows do no harm', async () => {
  await database.run(
    "INSERT INTO Settings VALUES ('dark_mode_auto', 'yes', 0), ('notifications', '', 0), ('old', 'x', 0)",
  );
  await loadSettings();
  expect(settings()).toMatchObject({ dark_mode_auto: false, notifications: false });
  expect(settings()).not.toHaveProperty('old');
});

test('a setting counts at once, and for its traveller also when it cannot be stored', async () => {
  await become(1001);
  await database.run('ALTER TABLE Settings RENAME TO Elsewhere');
  const storing = storeUserSetting('theme', 'contrast');
  expect(useSettings.getState().theme).toBe('contrast');
  await expect(storing).resolves.toBeUndefined();
  await database.run('ALTER TABLE Elsewhere RENAME TO Settings');
  await become(1002);
  expect(settings().theme).toBe('');
  await become(1001);
  expect(settings().theme).toBe('contrast');
  await storeUserSetting('theme', 'dark');
  await become(1001);
  expect(settings().theme).toBe('dark');
});

test('what was changed while the stored settings were being read stays changed', async () => {
  await storeUserSetting('theme', 'dark');
  const reading = loadSettings();
  void storeUserSetting('theme', 'contrast');
  await reading;
  expect(settings().theme).toBe('contrast');
  await loadSettings();
  expect(settings().theme).toBe('contrast');
});

test('the next start knows what was set before its database is open, and goes by the device for the rest', async () => {
  await storeUserSetting('theme', 'contrast');
  await storeUserSetting('isTermConditionsAccepted', true, { forEverybody: true });
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('de-AT');
  vi.resetModules();
  const next = await import('./settings');
  expect(next.settings()).toMatchObject({
    theme: 'contrast',
    isTermConditionsAccepted: true,
    language: 'de',
    app_version: '',
  });
});
