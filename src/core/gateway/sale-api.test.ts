/*
 * Drives `postSale` against a test gateway that is told what to answer on a path, and checks both
 * ends: the request that went out, and the result or error that came back. An answer has to pass
 * two schemas in turn, that of the message list and the caller's `answer`, with the messages
 * judged in between. The cases go through these steps, then through the road and token that follow
 * from `metoda`.
 */
import * as v from 'valibot';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { saveSession } from '#core/session/session-store';
import { setLanguage } from '#core/texts/translations';
import type { SaleRequest } from '#records/sale-requests/sale-request';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { errorText } from './error-text';
import { postSale } from './sale-api';

const path = '/gateway/server/private/endpoint/Sprzedaz';
const answer = v.object({ cena: v.number() });
const order = { metoda: 'pobierzBilet', transakcjaNr: 12, biletSeria: null, biletNr: null } as const;

beforeAll(() => setLanguage('uk'));
beforeEach(() => saveSession({ accessToken: 'access', refreshToken: 'refresh' }));

/**
 * A message needs more than its code: one with `kod` alone makes the whole answer malformed, as a
 * case below shows.
 */
function message(kod: number, opisy: object[] = []) {
  return { kod, typ: 1, opisy };
}

test.each([
  ['without messages', []],
  ['with messages that are no errors', [message(0), message(619)]],
])('an answer %s is read', async (_case, bledy) => {
  gateway.faults.add({ path, body: { cena: 4_900, bledy } });
  expect(await postSale(order, answer)).toEqual({ cena: 4_900 });
  const [sent] = requestsTo('/Sprzedaz');
  expect(await sent?.json()).toEqual({ urzadzenieNr: 900, ...order });
});

test('any other message makes the call fail, with its text in the language of the app', async () => {
  const opisy = [{ komunikat: 'Brak miejsc' }, { jezyk: 'UA', komunikat: 'Немає місць' }];
  gateway.faults.add({
    path,
    body: { cena: 0, bledy: [message(619), { ...message(42, opisy), drukuj: true }] },
  });
  const error = await postSale(order, answer).catch((error: unknown) => error);
  // 619 is filtered out as no error, so 42 alone is left and makes the call fail despite status
  // 200.
  expect(error).toMatchObject({ kind: 'service', status: 200, messages: [{ code: 42, print: true }] });
  expect(errorText(error)).toBe('Немає місць');
  // The text is picked when `errorText` is called, not when the error is made: the same error
  // gives the `UA` description under `uk` and the one without `jezyk` under `pl`.
  await setLanguage('pl');
  expect(errorText(error)).toBe('Brak miejsc');
});

// The price `tanio` comes with a valid, empty list, so it passes the first schema and fails at the
// caller's.
test.each([
  [{ status: 500, body: { cena: 4_900 } }, 'service'],
  [{ status: 204 }, 'malformed'],
  [{ text: '<html>' }, 'malformed'],
  [{ body: { cena: 4_900 } }, 'malformed'],
  [{ body: { cena: 4_900, message: 'OK' } }, 'malformed'],
  [{ body: { cena: 4_900, bledy: null } }, 'malformed'],
  [{ body: { cena: 'tanio', bledy: [] } }, 'malformed'],
  [{ body: { cena: 4_900, bledy: [{ kod: 42 }] } }, 'malformed'],
])('the answer %j is a failure of the kind "%s"', async (fault, kind) => {
  gateway.faults.add({ path, ...fault });
  await expect(postSale(order, answer)).rejects.toMatchObject({ kind });
});

test.each<[SaleRequest, string]>([
  [order, 'private/endpoint/Sprzedaz'],
  [{ metoda: 'sprawdzZnizki', jezyk: 'PL', podrozni: [], ofertaKod: 1 }, 'public/endpoint/Sprzedaz'],
  [{ metoda: 'pobierzDokumentPrzewozowy', typDokumentu: 1 }, 'private/endpoint/Dokumenty'],
  [{ metoda: 'pobierzFakture', seria: 'FV', nr: '1' }, 'private/endpoint/Faktury'],
  [{ metoda: 'pobierzStacje', ostatniaAktualizacjaData: null }, 'public/endpoint/Aktualizacja'],
])('%j goes to %s, with the token of the traveller only where that is private', async (request, road) => {
  // Only the request matters here, so an answer that doesn't fit the schema may fail unnoticed.
  await postSale(request, answer).catch(() => undefined);
  const [sent] = requestsTo(road);
  expect(sent?.headers.get('authorization')).toBe(road.startsWith('private') ? 'Bearer access' : null);
});
