import { Temporal } from 'temporal-polyfill';
import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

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
  ['Europe/Warsaw', -1, true],
  ['Europe/Warsaw', 0, false],
  ['UTC', -1, true],
  ['UTC', 0, false],
])(
  'for an app with data of that time in %s and %i ms, those of the gateway are news: %s',
  async (zone, milliseconds, isNews) => {
    const [{ aktualizacjaData }] = (await update('pobierzStacje', null)).answer.stacje;
    const changed = Temporal.PlainDateTime.from(aktualizacjaData).toZonedDateTime('Europe/Warsaw');
    const known = changed.add({ milliseconds }).withTimeZone(zone);
    const date = known.toString({ timeZoneName: 'never', smallestUnit: 'millisecond' });
    expect('stacje' in (await update('pobierzStacje', date)).answer).toBe(isNews);
  },
);

test('a request that makes no sense is refused', async () => {
  const unknown = await update('pobierzPogode', null);
  expect(unknown).toEqual({ status: 200, answer: { bledy: [expect.objectContaining({ kod: 1 })] } });
  for (const body of ['{"metoda":', '{"metoda":"pobierzStacje"}', '']) {
    expect((await post(body)).status).toBe(400);
  }
});
