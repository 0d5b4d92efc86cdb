import { beforeEach, expect, test } from 'vitest';
import { saveSession } from '#core/session/session-store';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { fetchDonations } from './footprint';

const path = '/gateway/server/private/endpoint/Sprzedaz';

beforeEach(() => saveSession({ accessToken: 'access', refreshToken: 'refresh' }));

test('of all fees of a year, what was given for the climate is counted', async () => {
  const oplatyDodatkowe = [{ kod: 1, kwota: 250 }, { kod: 3, kwota: 900 }, { kod: 1, kwota: 500 }, {}];
  gateway.faults.add({ path, body: { bledy: [], oplatyDodatkowe } });
  expect(await fetchDonations(2026)).toBe(750);
  expect(await requestsTo('/Sprzedaz')[0]?.json()).toMatchObject({
    dataOd: '2026-01-01 00:00:00',
    dataDo: '2026-12-31 23:59:59',
  });
});

test('an amount that can’t be read is no 0 zł', async () => {
  gateway.faults.add({ path, body: { bledy: [], oplatyDodatkowe: [{ kod: 1, kwota: '2,50' }] } });
  await expect(fetchDonations(2026)).rejects.toMatchObject({ kind: 'malformed' });
});
