import * as v from 'valibot';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { gateway, requestsTo } from '../../test-device';
import { saveSession } from '../session/session-store';
import { setLanguage } from '../texts/translations';
import { errorText } from './error-text';
import { postSale } from './sale-api';

const path = '/gateway/server/private/endpoint/Sprzedaz';
const answer = v.object({ cena: v.number() });
const order = { metoda: 'zakup', kodBlik: '777123' };

beforeAll(() => setLanguage('uk'));
beforeEach(() => saveSession({ accessToken: 'access', refreshToken: 'refresh' }));

function message(kod: number, opisy: object[] = []) {
  return { kod, typ: 1, opisy };
}

test.each([
  ['without messages', {}],
  ['with messages that are no errors', { bledy: [message(0), message(619)] }],
  ['with an empty list of messages', { bledy: null }],
])('an answer %s is read', async (_case, messages) => {
  gateway.faults.add({ path, body: { cena: 4_900, ...messages } });
  expect(await postSale('/Sprzedaz', order, answer)).toEqual({ cena: 4_900 });
  const [sent] = requestsTo('/Sprzedaz');
  expect(await sent?.json()).toEqual({ urzadzenieNr: 900, ...order });
});

test('any other message makes the call fail, with its text in the language of the app', async () => {
  const opisy = [{ komunikat: 'Brak miejsc' }, { jezyk: 'UA', komunikat: 'Немає місць' }];
  gateway.faults.add({
    path,
    body: { cena: 0, bledy: [message(619), { ...message(42, opisy), drukuj: true }] },
  });
  const error = await postSale('/Sprzedaz', order, answer).catch((error: unknown) => error);
  expect(error).toMatchObject({ kind: 'service', status: 200, messages: [{ code: 42, print: true }] });
  expect(errorText(error)).toBe('Немає місць');
  await setLanguage('pl');
  expect(errorText(error)).toBe('Brak miejsc');
});

test.each([
  [{ status: 500, body: { cena: 4_900 } }, 'service'],
  [{ status: 204 }, 'malformed'],
  [{ text: '<html>' }, 'malformed'],
  [{ body: { cena: 'tanio' } }, 'malformed'],
  [{ body: { cena: 4_900, bledy: [{ kod: 42 }] } }, 'malformed'],
])('the answer %j is a failure of the kind "%s"', async (fault, kind) => {
  gateway.faults.add({ path, ...fault });
  await expect(postSale('/Sprzedaz', order, answer)).rejects.toMatchObject({ kind });
});

test('only calls with the token of the traveller go to the private service', async () => {
  for (const token of ['AccessToken', 'AccessTokenOrNone', 'None'] as const) {
    await postSale('/Pociagi', order, answer, { token }).catch(() => undefined);
  }
  expect(requestsTo('/Pociagi').map(({ url }) => /private|public/.exec(url)?.[0])).toEqual([
    'private',
    'public',
    'public',
  ]);
});
