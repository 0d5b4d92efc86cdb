/*
 * Follows notices from the operator's answer into the phone's table and out again. A test sets the
 * answer with say, runs the query function with ask, past the query cache, and reads what is kept
 * through keptNotices, as the page does. The clock starts at the train's departure, because
 * today's date decides which rows are old enough to go.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { queryClient } from '#core/queries';
import { startOfDay, warsawTime } from '#core/time/warsaw-time';
import { stationCodeOf } from '#records/stations/station-code';
import { fetchTables } from '#store/fetch-tables';
import { stationDirectory } from '#store/station-directory';
import { find, remove } from '#store/table';
import { stations } from '#store/tables/station-table';
import { trainInformation } from '#store/tables/traveller-tables';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import type { Ride } from './ride';
import { keptNotices, newestNoticesQuestion } from './train-notices';

const path = '*/train-information/*';
const [warsaw, cracow] = [stationCodeOf(242), stationCodeOf(40)];
const friday = warsawTime(2027, 1, 15, 22, 40);
const ride: Ride = { trainNumber: 1_008, departure: friday, fromStation: warsaw, toStation: cracow };

beforeAll(() => fetchTables([stations]));

beforeEach(async () => {
  // Only Date is faked. Timers stay real, so that whatever waits for one still goes on.
  vi.useFakeTimers({ toFake: ['Date'], now: friday.epochMilliseconds });
  queryClient.clear();
  await remove(trainInformation, {});
});

afterEach(() => void vi.useRealTimers());

/** From now on the operator says this, and names a time of its own for it. */
function say(...texts: string[]): void {
  gateway.faults.clear();
  const trainInformation = texts.map((message) => ({
    id: 1,
    date: '2027-01-15 08:30:00',
    validFrom: '2027-01-15 00:00:00',
    validTo: '2027-01-15 23:59:59',
    information: [
      { language: 'PL', message },
      { language: 'EN', message: '' },
    ],
  }));
  gateway.faults.add({ path, body: { trainInformation } });
}

/**
 * The query function takes nothing but a signal from its argument, and an AbortController has one.
 */
const ask = (about = ride) => newestNoticesQuestion(about).queryFn(new AbortController());

/**
 * Each notice is a list of texts by language, hence the flat. The empty English text that say adds
 * doesn't come back.
 */
async function keptTexts(about = ride) {
  const kept = keptNotices(about, await find(trainInformation), await stationDirectory());
  return kept.flat().map(({ text }) => text);
}

test('what the operator says is kept until it says something else, or takes it back', async () => {
  say('A bus to Tarnów', 'No coffee');
  await ask();
  expect(await keptTexts()).toEqual(['A bus to Tarnów', 'No coffee']);
  expect(requestsTo('/2027-01-15/1008')).toHaveLength(1);

  say('A bus to Rzeszów');
  await ask();
  expect(await keptTexts()).toEqual(['A bus to Rzeszów']);

  // An empty list is an answer too: the old rows are removed and none are saved.
  say();
  await ask();
  expect(await keptTexts()).toEqual([]);
});

// All three reject before the transaction begins, so the old rows aren't touched. The nonsense
// lacks the dates of validity.
test.each([
  ['no answer', { drop: true }],
  ['a failure', { status: 500 }],
  ['nonsense', { body: { trainInformation: [{ information: [] }] } }],
])('%s leaves what is kept', async (_, fault) => {
  say('A bus to Tarnów');
  await ask();
  gateway.faults.clear();
  gateway.faults.add({ path, ...fault });
  await expect(ask()).rejects.toThrow();
  expect(await keptTexts()).toEqual(['A bus to Tarnów']);
});

test('two runs at once leave no doubles, and nothing of other trains and days is lost', async () => {
  // Each differs from the ride in one respect, its number, its day or its direction, so a lookup
  // that ignored one of these would mix them up.
  const others: readonly Ride[] = [
    { ...ride, trainNumber: 1_010 },
    { ...ride, departure: friday.add({ days: 1 }) },
    { ...ride, fromStation: cracow, toStation: warsaw },
  ];
  say('Another one');
  for (const other of others) await ask(other);
  say('A bus to Tarnów');
  // Removing and saving share one transaction. Apart, both runs could remove first and then save,
  // which would leave the text twice.
  await Promise.all([ask(), ask()]);
  expect(await keptTexts()).toEqual(['A bus to Tarnów']);
  for (const other of others) expect(await keptTexts(other)).toEqual(['Another one']);
});

test('a night train keeps its notices while it is on its way, and then they go', async () => {
  const next = { ...ride, departure: friday.add({ days: 5 }) };
  say('No coffee');
  await ask();
  // It is now 02:40 on Saturday. Rows dated before yesterday go, and Friday's is dated yesterday,
  // so it stays. Asking about another train is what sets off the removal.
  vi.setSystemTime(friday.add({ hours: 4 }).epochMilliseconds);
  await ask(next);
  expect(await keptTexts()).toEqual(['No coffee']);
  // On Sunday yesterday is Saturday, and Friday's row falls below it.
  vi.setSystemTime(friday.add({ days: 2 }).epochMilliseconds);
  await ask(next);
  // Read straight from the table, since keptNotices would show only the rows of one ride and hide
  // leftovers.
  const kept = await find(trainInformation);
  expect(kept.map(({ date }) => date.epochMilliseconds)).toEqual([
    startOfDay(next.departure).epochMilliseconds,
  ]);
});
