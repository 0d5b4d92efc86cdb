import { expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { gateway } from '#test-gateway';
import { fetchKitchens, fetchMenu } from './catering-service';

test('dishes and kitchens whose names can’t be read are no answer', async () => {
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  const entry = { id: 1, name: { pl: 'Latarnik' }, is_opened: true };
  gateway.faults.add(
    { path: '*/gastrel/menu/*', body: { menus: [{ name: 'Soups', items: [entry] }] } },
    { path: '*/gastrel/train/*', body: [entry] },
  );
  await expect(fetchMenu(1)).rejects.toThrow('malformed');
  await expect(fetchKitchens([1008])).rejects.toThrow('malformed');
});
