import { beforeEach, expect, test, vi } from 'vitest';
import { appVersion } from '#core/environment';
import { onEvent } from '#core/event-bus';
import { useSettings } from '#core/settings';
import { logged, requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import type { Table } from './columns';
import { needsSequentialUpdate } from './needs-update';
import { referenceTasks, runReferenceDataUpdate, type UpdateTask } from './reference-update';
import { find, replaceAll } from './table';
import { discounts, placeKinds, railwayCompanies } from './tables/reference-tables';
import { seasonOffers } from './tables/season-offer-tables';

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

/** The methods by which whole tables were asked for, and not just what is new. */
async function askedInFull(): Promise<string[]> {
  const requests = await Promise.all(requestsTo(path).map((request) => request.clone().json()));
  return requests.filter((request) => request.ostatniaAktualizacjaData === null).map(({ metoda }) => metoda);
}

test('the first start waits until every table is filled, and the next one finds nearly all up to date', async () => {
  expect(await needsSequentialUpdate()).toBe(true);
  expect(await runReferenceDataUpdate()).toEqual([]);
  const all = referenceTasks.map(({ name }) => name);
  expect(replaced.splice(0)).toEqual(all);

  expect(await needsSequentialUpdate()).toBe(false);
  const first = await askedInFull();
  expect(first).toHaveLength(all.length);
  await runReferenceDataUpdate();
  // The service always sends the fees in full, and their table has no date.
  expect(replaced).toEqual(['AdditionalPaymentType']);
  expect(await askedInFull()).toEqual([...first, 'pobierzOplatyDodatkowe']);
  expect(logged()).toMatch(/sequentially.*YSR Update: false.*in background.*YSR Update: false/s);
});

test('two who want the same table at once cause one download', async () => {
  const [task] = taskOf(discounts);
  await Promise.all([runReferenceDataUpdate(taskOf(discounts)), task?.update(), task?.update()]);
  expect(requestsTo(path)).toHaveLength(1);
});

test('all tables are asked for together and written in their order, but for the one whose answer is cut off', async () => {
  await Promise.all([
    replaceAll(discounts, []),
    replaceAll(railwayCompanies, []),
    replaceAll(placeKinds, []),
  ]);
  gateway.faults.add({ path, delay: 50, times: 1 }, { path, drop: true, times: 1 });
  const running = runReferenceDataUpdate([discounts, railwayCompanies, placeKinds].flatMap(taskOf));
  await vi.waitFor(() => expect(requestsTo(path)).toHaveLength(3));
  expect(replaced).toEqual([]);
  await running;
  expect(replaced).toEqual([discounts.name, placeKinds.name]);

  // What has failed is asked for anew, and not taken from last time.
  await runReferenceDataUpdate(taskOf(railwayCompanies));
  expect(replaced.at(-1)).toBe(railwayCompanies.name);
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
    gateway.faults.add({ path, body: { bledy: [], znizki: [{ kod: 8 }, { kod }] }, times: 1 });
    const tasks = [...taskOf(discounts), ...taskOf(railwayCompanies)];
    expect(await runReferenceDataUpdate(tasks)).toEqual(taskOf(discounts));
    expect(await find(discounts)).toEqual([old]);
    expect(replaced).toEqual([railwayCompanies.name]);
    expect(logged()).toContain('znizki.1.kod');
  },
);

test('the run names what failed, and logs that all is up to date only when every task says so', async () => {
  const upToDate: UpdateTask = { name: 'Tickets', update: async () => true };
  const failing: UpdateTask = { name: 'Trains', update: () => Promise.reject(new Error('no trains')) };
  expect(await runReferenceDataUpdate([upToDate, upToDate])).toEqual([]);
  expect(await runReferenceDataUpdate([failing, upToDate])).toEqual([failing]);
  expect(logged()).toMatch(/YSR Update: true.*YSR Update: false/s);
});

test('without season offers from the service, those of last time stay, and the card of the operator is on sale', async () => {
  const codes = async () => (await find(seasonOffers)).map(({ code }) => code);
  await replaceAll(seasonOffers, []);
  gateway.faults.add({ path, body: { bledy: [], ofertyOkresowe: [] } });
  await runReferenceDataUpdate(taskOf(seasonOffers));
  expect(replaced.splice(0)).toEqual([seasonOffers.name]);
  expect(await codes()).toEqual([9999]);

  gateway.faults.clear();
  await runReferenceDataUpdate(taskOf(seasonOffers));
  expect(replaced.splice(0)).toEqual([seasonOffers.name]);
  const filled = await codes();
  expect(filled.length).toBeGreaterThan(1);
  expect(filled.at(-1)).toBe(9999);

  gateway.faults.add({ path, body: { bledy: [], ofertyOkresowe: [] } });
  await runReferenceDataUpdate(taskOf(seasonOffers));
  expect(replaced).toEqual([]);
  expect(await codes()).toEqual(filled);
});
