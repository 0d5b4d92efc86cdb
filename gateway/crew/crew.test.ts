import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const gateway = createGateway();
beforeEach(() => void vi.setSystemTime('2027-01-15T11:00:00Z'));
afterEach(() => void vi.useRealTimers());

const report = {
  metoda: 'wyslij_zdarzenie',
  typZdarzenia: 'Usterka w wagonie',
  opisZdarzenia: 'No heating',
  numerPociagu: 1008,
  numerWagonu: 5,
  numerMiejsca: 0,
};

async function write(body: object) {
  const request = appRequest('/gateway/ntk/Incydenty', { method: 'POST', body: JSON.stringify(body) });
  return (await gateway.fetch(request)).json();
}

test('the crew reads what somebody on their train has written, once', async () => {
  const { zdarzenia } = await write({ metoda: 'pobierz_liste_zdarzen' });
  expect(zdarzenia).toContainEqual({ nazwa: 'Potrzeba skomunikowania' });
  expect(await write(report)).toEqual({ odpowiedzKod: 0 });
  const page = await (await gateway.fetch(appRequest('/stand-in/crew'))).text();
  expect(page.match(/No heating/g)).toHaveLength(1);
});

test.each([
  ['a kind that the operator doesn’t know', { typZdarzenia: 'Party' }],
  ['an empty text', { opisZdarzenia: '  ' }],
  ['a train that doesn’t run', { numerPociagu: 1 }],
])('nobody hears of %s', async (_, changed) => {
  expect(await write({ ...report, ...changed })).toEqual({ odpowiedzKod: 1 });
});
