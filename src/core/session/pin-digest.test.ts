import { createHash, pbkdf2Sync } from 'node:crypto';
import { afterEach, expect, test, vi } from 'vitest';
import { isPinSet } from './pin';
import { checkPin, resetPin, setNewPin } from './pin-digest';
import { loadSecureSettings, saveSession, session } from './session-store';

/** How earlier versions wrote a digest. */
function listForm(text: string): string {
  return `[${[...createHash('sha256').update(text).digest()].join(', ')}]`;
}

afterEach(resetPin);

test('only the right code opens the app, also after it was closed', async () => {
  await setNewPin('0912');
  await loadSecureSettings();
  expect(isPinSet()).toBe(true);
  expect(session()).toMatchObject({ usePinOnAppStart: true, usePinOnPayment: true, useBiometrics: false });
  expect(await checkPin('0912')).toBe(true);
  for (const wrong of ['9012', '0913', '912', '00912', '', 'abcd', '٠٩١٢']) {
    expect(await checkPin(wrong), wrong).toBe(false);
  }
});

test('a code is kept as a digest with a salt of its own, made slow by many rounds', async () => {
  await setNewPin('1234');
  const [, rounds, salt = '', digest = ''] = session().pin.split('$');
  expect(Number(rounds)).toBeGreaterThanOrEqual(300_000);
  const expected = pbkdf2Sync('1234', Buffer.from(salt, 'base64'), Number(rounds), 32, 'sha256');
  expect(digest).toBe(expected.toString('base64'));
  await setNewPin('1234');
  expect(session().pin).not.toContain(salt);
});

test.each([
  ['123', 'Pin must have 4 digits'],
  ['12a4', 'Pin must be a number'],
])('the code "%s" is refused and the one before stays', async (code, reason) => {
  await setNewPin('1234');
  await expect(setNewPin(code)).rejects.toThrow(reason);
  expect(await checkPin('1234')).toBe(true);
});

test('a code that cannot be stored is reported, and the one before stays', async () => {
  await setNewPin('1234');
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(() => {
    throw new Error('The store is broken');
  });
  await expect(setNewPin('5678')).rejects.toThrow('The store is broken');
  expect(await checkPin('1234')).toBe(true);
});

test('a code in the form of earlier versions still opens the app, and is then kept in the new one', async () => {
  await saveSession({ pin: listForm('1234') });
  expect(await checkPin('4321')).toBe(false);
  expect(session().pin).toBe(listForm('1234'));
  expect(await checkPin('1234')).toBe(true);
  await loadSecureSettings();
  expect(session().pin).toMatch(/^pbkdf2/);
  expect(await checkPin('1234')).toBe(true);
});

test('a code of the first kind locks the app, but nothing opens it', async () => {
  await saveSession({ oldPin: listForm('10') });
  expect(isPinSet()).toBe(true);
  for (const code of ['1234', '4321', '0010', '']) expect(await checkPin(code), code).toBe(false);
  await setNewPin('5678');
  expect(session().oldPin).toBe('');
});
