import { beforeEach, expect, test } from 'vitest';
import { appVersion } from '#core/environment';
import { onEvent } from '#core/event-bus';
import { useSettings } from '#core/settings';
import { gateway, logged, requestsTo } from '#test-device';
import type { Table } from './columns';
import { needsSequentialUpdate } from './needs-update';
import { referenceTasks, runReferenceDataUpdate, type UpdateTask } from './reference-update';
import { find, replaceAll } from './table';
import { seasonOffers } from './tables/offer-tables';
import { discounts, railwayCompanies } from './tables/reference-tables';

const path = '/gateway/server/public/endpoint/Aktualizacja';

const replaced: string[] = [];
onEvent('TableReplacedEvent', (table) => replaced.push(table));

beforeEach(() => {
  replaced.length = 0;
  useSettings.setState({ app_version: appVersion });
});

function taskOf({ name }: Pick<Table<unknown>, 'name'>): UpdateTask[] {
  return referenceTasks.filter((task) => task.name === name);
}

async function datesSent(): Promise<(string | null)[]> {
  const requests = await Promise.all(requestsTo(path).map((request) => request.json()));
  return requests.map(({ ostatniaAktualizacjaData }) => ostatniaAktualizacjaData);
}

test('the first start waits until every table is filled, and the next one finds nearly all up to date', async () => {
  expect(await needsSequentialUpdate()).toBe(true);
  expect(await runReferenceDataUpdate()).toBe(false);
  const all = referenceTasks.map(({ name }) => name);
  expect(replaced.splice(0)).toEqual(all);

  expect(await needsSequentialUpdate()).toBe(false);
  await runReferenceDataUpdate();
  // The service always sends the fees in full, and their table has no date.
  const withoutDate = 'AdditionalPaymentType';
  expect(replaced).toEqual([withoutDate]);
  const dates = await datesSent();
  expect([...all, ...all].filter((_, place) => dates[place] === null)).toEqual([...all, withoutDate]);
  expect(logged()).toMatch(/sequentially.*YSR Update: false.*in background.*YSR Update: false/s);
});

test('two who want the same table at once cause one download', async () => {
  const [task] = taskOf(discounts);
  await Promise.all([task?.update(), task?.update()]);
  expect(requestsTo(path)).toHaveLength(1);
});

test('a start after an update of the app waits too', async () => {
  useSettings.setState({ app_version: '3.0.16+700' });
  expect(await needsSequentialUpdate()).toBe(true);
});

test.each(['osiem', 1e300, 8.5])(
  'a table whose answer has the code %j keeps its rows, and the next ones are refreshed',
  async (kod) => {
    const old = { code: 7, name: 'Stara zniżka', percent: 37, updatedOn: undefined };
    await replaceAll(discounts, [old]);
    await replaceAll(railwayCompanies, []);
    gateway.faults.add({ path, body: { znizki: [{ kod: 8 }, { kod }] }, times: 1 });
    expect(await runReferenceDataUpdate([...taskOf(discounts), ...taskOf(railwayCompanies)])).toBe(false);
    expect(await find(discounts)).toEqual([old]);
    expect(replaced).toEqual([railwayCompanies.name]);
    expect(logged()).toContain('znizki.1.kod');
  },
);

test('the run tells that all is up to date only when every task says so', async () => {
  const upToDate: UpdateTask = { name: 'Tickets', update: async () => true };
  const failing: UpdateTask = { name: 'Trains', update: () => Promise.reject(new Error('no trains')) };
  expect(await runReferenceDataUpdate([upToDate, upToDate])).toBe(true);
  expect(await runReferenceDataUpdate([failing, upToDate])).toBe(false);
});

test('without season offers from the service, those of last time stay, and the card of the operator is on sale', async () => {
  const codes = async () => (await find(seasonOffers)).map(({ code }) => code);
  await replaceAll(seasonOffers, []);
  gateway.faults.add({ path, body: { ofertyOkresowe: [] } });
  expect(await runReferenceDataUpdate(taskOf(seasonOffers))).toBe(false);
  expect(await codes()).toEqual([9999]);

  gateway.faults.clear();
  await runReferenceDataUpdate(taskOf(seasonOffers));
  const filled = await codes();
  expect(filled.length).toBeGreaterThan(1);
  expect(filled.at(-1)).toBe(9999);

  gateway.faults.add({ path, body: { ofertyOkresowe: [] } });
  expect(await runReferenceDataUpdate(taskOf(seasonOffers))).toBe(true);
  expect(await codes()).toEqual(filled);
});
