import { expect, test } from 'vitest';
import { logged } from '#test-device';
import { loadSecureSettings, saveSession, session } from './session-store';

test('the log tells which secrets are held, and none of them', async () => {
  await saveSession({ refreshToken: 'my-refresh-token', accessToken: 'my-access-token', pin: 'my-digest' });
  await loadSecureSettings();
  expect(logged()).toContain('refresh_token: set');
  expect(logged()).toContain('pin_code: empty');
  expect(logged()).not.toContain('my-');
});

test('secrets that cannot be read count as absent', async () => {
  await saveSession({ userId: 'anna', account: 'not an account', apiKeys: [1, 2] } as never);
  await loadSecureSettings();
  expect(session()).toMatchObject({ userId: 0, account: null, apiKeys: [], usePinOnAppStart: false });
});
