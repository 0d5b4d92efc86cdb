import { expect, test } from 'vitest';
import { gateway } from '#test-gateway';
import { resetPassword } from './account-service';

test('asking for a new password gives what the service says of it', async () => {
  expect(await resetPassword('anna.nowak@example.com')).toMatch(/link/);
});

test('an address that the service refuses is told as a failure', async () => {
  gateway.faults.add({ path: '*/rpc/reset_password', status: 400, body: { message: 'Nieznany adres' } });
  await expect(resetPassword('anna.nowak@example.com')).rejects.toMatchObject({
    kind: 'service',
    messages: [{ texts: 'Nieznany adres' }],
  });
});
