import { beforeEach, expect, test } from 'vitest';
import { eventBusFire } from '#core/event-bus';
import { queryClient } from '#core/queries';
import { saveSession } from '#core/session/session-store';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { now, startOfDay } from '#core/time/warsaw-time';
import { fetchTables } from '#store/fetch-tables';
import { stationDirectory } from '#store/station-directory';
import { replaceAll } from '#store/table';
import { stations } from '#store/tables/station-table';
import { gateway } from '#test-gateway';
import { checkFoundTrain } from './check-found-train';
import { ticketsQuestion } from './find-tickets';
import type { FoundTrain } from './found-trains';
import { newTicketSearch } from './ticket-search';

await setLanguage('en');
await loadRoomTexts();
await fetchTables([stations]);
const fromStation = (await stationDirectory()).stations.find(({ name }) => name === 'Warszawa Centralna');
const tomorrow = startOfDay(now().add({ days: 1 }));
const search = { ...newTicketSearch(now()), fromStation, day: tomorrow };
const { trains } = await queryClient.fetchQuery(ticketsQuestion(search, { order: 'popular', page: 1 }));
const train = trains.find(({ prices }) => prices.length === 2) as FoundTrain;

const seat = (klasa: number, cena: number) => ({ rodzajMiejscaKod: 1, klasa, cena });
const full = (klasa: number) => ({ ...seat(klasa, -1), komunikatKod: 30 });
const costing = (...ceny: object[]) =>
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', merge: { ceny } });

const soldOut = { kind: 'gone', news: expect.stringMatching('just sold out') };

beforeEach(() => gateway.faults.clear());

test('what was found can be bought at its price, on that very train, also by a newcomer without the operator’s offers', async () => {
  const check = await checkFoundTrain(train);
  expect(check).toMatchObject({ kind: 'onSale', news: undefined });
  const { connection, route, passengers, offer } = check.kind === 'onSale' ? check.travel : {};
  expect(connection?.legs.map(({ trainNumber }) => trainNumber)).toEqual([train.number]);
  expect(connection?.departure.equals(train.from.time)).toBe(true);
  expect([route?.fromStation?.name, route?.toStation?.name]).toEqual([train.from.name, train.to.name]);
  expect(passengers?.map(({ discount }) => discount?.code)).toEqual([1010]);
  expect(offer?.code).toBe(1);
});

test.each([
  ['a price that has risen', [seat(2, 99_00), seat(1, 120_00)], /was .* and is now 99,00/],
  ['a class that is full', [full(2), seat(1, 120_00)], /No longer available: 2nd class/],
])('%s is told', async (_, prices, news) => {
  costing(...prices);
  expect(await checkFoundTrain(train)).toMatchObject({
    kind: 'onSale',
    news: expect.stringMatching(news),
  });
});

test.each<[string, Partial<FoundTrain>]>([
  ['another train leaves in that minute', { number: 1 }],
  ['it leaves at another time', { from: { ...train.from, time: train.from.time.add({ minutes: 1 }) } }],
])('where %s, the ticket is gone', async (_, changed) => {
  expect(await checkFoundTrain({ ...train, ...changed })).toEqual(soldOut);
});

test('a train without a free seat is sold out, and one that has left is told as such', async () => {
  for (const prices of [[full(2), full(1)], []]) {
    costing(...prices);
    expect(await checkFoundTrain(train)).toEqual(soldOut);
  }
  const left = { ...train, from: { ...train.from, time: now().subtract({ minutes: 2 }) } };
  expect(await checkFoundTrain(left)).toMatchObject({ news: expect.stringMatching('already left') });
});

test('where only the class of the ticket is full, nobody reads that the train is', async () => {
  costing(full(2), seat(1, 120_00));
  const inSecondClass = { ...train, prices: train.prices.slice(0, 1) };
  const news = 'No longer available: 2nd class. Choose something else.';
  expect(await checkFoundTrain(inSecondClass)).toEqual({ kind: 'gone', news });
});

test('whose session ends meanwhile can buy the train all the same', async () => {
  await saveSession({ userId: 7, lastSessionUserId: 7 });
  gateway.faults.add({ path: '*/Pociagi', delay: 200, times: 1 });
  const check = checkFoundTrain(train);
  setTimeout(() => saveSession({ userId: 0 }), 100);
  expect(await check).toMatchObject({ kind: 'onSale' });
});

test('what can’t be asked isn’t taken for sold out', async () => {
  gateway.faults.add({ path: '*/Pociagi', status: 500 });
  await expect(checkFoundTrain(train)).rejects.toThrow();
});

test.each(['code', 'epaCode'] as const)('a city may share the %s of its main station', async (field) => {
  const listed = (await stationDirectory()).stations;
  const list = async (entries: typeof listed) => {
    await replaceAll(stations, entries);
    eventBusFire('TableReplacedEvent', stations.name);
  };
  const number = fromStation?.[field];
  await list(listed.map((one) => (number && one.name === 'Warszawa' ? { ...one, [field]: number } : one)));
  const check = await checkFoundTrain(train);
  await list(listed);
  expect(check).toMatchObject({ kind: 'onSale', news: undefined });
});
