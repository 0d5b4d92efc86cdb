import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';
import { stations } from './stations.ts';

const gateway = createGateway();

async function post(body: string) {
  const path = '/gateway/server/public/endpoint/Aktualizacja';
  const response = await gateway.fetch(appRequest(path, { method: 'POST', body }));
  return { status: response.status, answer: await response.json() };
}

function update(metoda: string, ostatniaAktualizacjaData: string | null) {
  return post(JSON.stringify({ urzadzenieNr: 900, metoda, ostatniaAktualizacjaData }));
}

const upToDate = { bledy: [{ kod: 90, typ: 0, opisy: [expect.anything()], drukuj: false }] };

test.each([
  ['pobierzStacje', 'stacje'],
  ['pobierzOferty', 'oferty'],
  ['pobierzOfertyOkresoweRodzaje', 'ofertyOkresoweRodzaje'],
  ['pobierzZnizkiZakupowe', 'znizkiZakupowe'],
  ['pobierzOfertyOkresowe', 'ofertyOkresowe'],
  ['pobierzZnizkiMiedzynarodowe', 'znizki'],
  ['pobierzZnizki', 'znizki'],
  ['pobierzSpolkiKolejowe', 'spolkiKolejowe'],
  ['pobierzAtrybutyHandlowe', 'atrybutyHandlowe'],
  ['pobierzUsytuowanie', 'usytuowania'],
  ['pobierzRodzajeMiejsc', 'rodzajeMiejsc'],
  ['pobierzTypyMiejsc', 'typyMiejsc'],
  ['pobierzOplatyDodatkowe', 'oplatyDodatkowe'],
])('%s gives all to a new app, and tells one that has it so', async (method, key) => {
  const { answer } = await update(method, null);
  expect(answer).toEqual({ bledy: [], [key]: expect.any(Array) });
  const dates = answer[key].map((entry: { aktualizacjaData: string }) => entry.aktualizacjaData);
  expect(dates[0]).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3}$/);

  const isAlwaysWhole = method === 'pobierzOplatyDodatkowe';
  expect((await update(method, dates[0])).answer).toEqual(isAlwaysWhole ? answer : upToDate);
});

test.each([
  ['2026-09-14 02:59:59.999', true],
  ['2026-09-14T02:59:59.999+0200', true],
  ['2026-09-14T03:00:00.000+0200', false],
  ['2026-09-14T01:00:00.000+0000', false],
])('for an app with data of %s, those of 03:00 in Warsaw are news: %s', async (date, isNews) => {
  expect(stations.updatedOn).toBe('2026-09-14 03:00:00.000');
  expect('stacje' in (await update('pobierzStacje', date)).answer).toBe(isNews);
});

test('a request that makes no sense is refused', async () => {
  const unknown = await update('pobierzPogode', null);
  expect(unknown).toEqual({ status: 200, answer: { bledy: [expect.objectContaining({ kod: 1 })] } });
  for (const body of ['{"metoda":', '{"metoda":"pobierzStacje"}', '']) {
    expect((await post(body)).status).toBe(400);
  }
});
