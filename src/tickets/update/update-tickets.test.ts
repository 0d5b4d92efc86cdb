import * as v from 'valibot';
import { beforeEach, expect, test, vi } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { logIn } from '#core/session/session';
import { addDays, formatApiDate, now } from '#core/time/warsaw-time';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { findTicketGroups, removeTicketGroup } from '#store/ticket-store';
import { buyTicket } from '#tickets/example-purchase';
import { requestsTo } from '../../test-device';
import { gateway } from '../../test-gateway';
import { ticketTasks, updateTickets, useTicketsUpdate } from './update-tickets';

const path = '/gateway/*Sprzedaz';
const [list, ticket] = ['pobierzIdentyfikatoryBiletow', 'pobierzBilet'] as const;
const journeys = { kind: 'journeys' } as const;
const anna = ['anna.nowak@example.com', 'Peron4-Tor7!'] as const;
const sam = ['sam.reed@example.com', 'Coach5-Seat61!'] as const;

const update = (isForced = true) => updateTickets(journeys, { isForced });
const storedNumbers = async () => (await findTicketGroups({})).map(({ tickets }) => tickets[0]?.ticketNo);

/** What the app has asked for by a method, since the test has begun. */
async function asked(metoda: string) {
  const questions = await Promise.all(requestsTo('Sprzedaz').map((request) => request.clone().json()));
  return questions.filter((question) => question.metoda === metoda);
}

async function buy(count: number): Promise<number[]> {
  const numbers = [];
  for (let bought = 0; bought < count; bought++) numbers.push((await buyTicket()).ticketNo);
  return numbers;
}

beforeEach(async () => {
  gateway.beginAnew();
  await fetchTables([stations]);
  for (const purchase of await findTicketGroups({})) await removeTicketGroup(purchase);
  await logIn(...sam);
  await logIn(...anna);
});

test('tickets of every kind come to the phone, each purchase once', async () => {
  gateway.beginAnew({ hasTickets: true });
  await logIn(...anna);
  const told: number[] = [];
  const stop = useTicketsUpdate.subscribe(({ done, total }) => void (total && told.push(done / total)));
  for (const kind of ['journeys', 'seasonTickets'] as const) {
    for (const isHistory of [false, true]) await updateTickets({ kind, isHistory }, { isForced: true });
  }
  stop();
  expect(useTicketsUpdate.getState()).toMatchObject({ isUpdating: false, failure: undefined, missing: [] });
  expect(Math.max(...told)).toBe(1);

  const counts = [];
  for (const biletTyp of [1, 2, 3, 4, 5, 6]) {
    for (const historia of [false, true]) {
      const question = { metoda: list, biletTyp, historia, sortowanie: 0, numerStrony: 1 } as const;
      const ofNoTicket = { biletPodstawowySeria: null, biletPodstawowyNr: null };
      const { paginacja } = await postSale(
        { ...question, ...ofNoTicket, wynikowNaStronie: 10, listaTyp: 5 },
        v.object({ paginacja: v.object({ wszystkichWynikow: v.number() }) }),
      );
      counts.push(paginacja.wszystkichWynikow);
    }
  }
  const stored = await storedNumbers();
  expect(stored.length).toBeGreaterThan(60);
  expect(stored).toHaveLength(counts.reduce((sum, count) => sum + count));
  expect(new Set(stored).size).toBe(stored.length);
});

test('what has succeeded is not repeated within ten minutes, unless it is forced', async () => {
  const calls = () => requestsTo('Sprzedaz').length;
  vi.useFakeTimers({ toFake: ['Date'] });
  await update(false);
  const ofOne = calls();
  await update(false);
  expect(calls()).toBe(ofOne);
  await Promise.all([update(), update()]);
  expect(calls()).toBe(2 * ofOne);
  vi.setSystemTime(Date.now() + 11 * 60_000);
  gateway.faults.add({ path, metoda: list, status: 500, times: 1 });
  await update(false);
  expect(useTicketsUpdate.getState()).toMatchObject({ isUpdating: false, failure: { status: 500 } });
  await update(false);
  expect(useTicketsUpdate.getState()).toMatchObject({ isUpdating: false, failure: undefined });
  expect(calls()).toBe(3 * ofOne + 1);
  vi.useRealTimers();
});

test('an update after the start and one of a list bring a purchase together', async () => {
  await buy(3);
  const [task] = ticketTasks;
  await Promise.all([task?.update(), update()]);
  expect(await storedNumbers()).toHaveLength(3);
  expect(await asked(ticket)).toHaveLength(3);
});

test('a purchase that fails is named, and stops nothing', async () => {
  const [first, second, third] = await buy(3);
  // The second purchase fails, and once more at the end.
  const refusal = { path, metoda: ticket, body: { bledy: [{ kod: 9, typ: 0, opisy: [] }] } };
  gateway.faults.add(
    { path, metoda: ticket, delay: 0, times: 1 },
    { ...refusal, times: 1 },
    { path, metoda: ticket, delay: 0, times: 1 },
    refusal,
  );
  await update();
  expect(await storedNumbers()).toEqual([first, third]);
  expect(useTicketsUpdate.getState().missing).toMatchObject([{ ticketNo: second }]);
  // What runs by itself is repeated until it has succeeded.
  await expect(ticketTasks[0]?.update()).rejects.toThrow(`${second}`);

  gateway.faults.clear();
  await update(false);
  expect(await storedNumbers()).toEqual([first, third, second]);
  expect(useTicketsUpdate.getState().missing).toEqual([]);

  // What lies on the phone isn't missing when it can't be read anew.
  gateway.faults.add({ path, metoda: ticket, status: 500 });
  await update();
  expect(useTicketsUpdate.getState()).toMatchObject({ missing: [], failure: { status: 500 } });
});

test('what one list lacks is still told when another one ends later', async () => {
  const [number] = await buy(1);
  gateway.faults.add(
    { path, metoda: ticket, status: 500 },
    { path, metoda: list, delay: 0, times: 1 },
    { path, metoda: list, delay: 300, times: 1 },
  );
  await Promise.all([update(), updateTickets({ kind: 'seasonTickets' }, { isForced: true })]);
  expect(useTicketsUpdate.getState().missing).toMatchObject([{ ticketNo: number }]);
});

test('of an empty list the service may tell only that it has no pages', async () => {
  const [number] = await buy(1);
  const answered = { path, metoda: list, delay: 0, times: 1 };
  gateway.faults.add(answered, { path, metoda: list, merge: { identyfikatory: null } });
  await update();
  expect(useTicketsUpdate.getState().failure).toBeUndefined();
  expect(await storedNumbers()).toEqual([number]);
  // This one isn't empty.
  await update();
  expect(useTicketsUpdate.getState().failure).toMatchObject({ kind: 'malformed' });
});

test('a season ticket without a number has no reservations to ask for', async () => {
  const season = { transactionNo: 5, ticketSeries: '', ticketNo: 0 };
  await updateTickets({ kind: 'journeys', season }, { isForced: true });
  expect(useTicketsUpdate.getState().failure).toBeUndefined();
});

test('without a network it ends soon, and names no purchase', async () => {
  await buy(4);
  gateway.faults.add({ path, metoda: ticket, drop: true });
  await update();
  expect(useTicketsUpdate.getState()).toMatchObject({ failure: { kind: 'noConnection' }, missing: [] });
  expect(await asked(ticket)).toHaveLength(2);
});

test('it ends when somebody else logs in, who gets nothing of it', async () => {
  await buy(3);
  gateway.faults.add({ path, metoda: ticket, delay: 50, times: 1 });
  const updating = update();
  await vi.waitFor(async () => expect(await asked(ticket)).toHaveLength(1));
  expect(useTicketsUpdate.getState().isUpdating).toBe(true);
  await logIn(...sam);
  expect(useTicketsUpdate.getState().isUpdating).toBe(false);
  await updating;
  expect(await asked(ticket)).toHaveLength(1);
  expect(useTicketsUpdate.getState()).toMatchObject({ failure: undefined, missing: [] });
  await update(false);
  expect(await findTicketGroups({})).toEqual([]);
});

test('a purchase that is no longer listed goes only when the service says that it is gone', async () => {
  const [kept] = await buy(2);
  await update();
  gateway.faults.add({ path, metoda: list, merge: { identyfikatory: [] } });
  await update();
  expect(await storedNumbers()).toHaveLength(2);
  gateway.faults.add({ path, metoda: ticket, status: 404 });
  await update();
  expect(await storedNumbers()).toHaveLength(2);
  gateway.faults.add(
    { path, metoda: ticket, times: 1 },
    { path, metoda: ticket, body: { bledy: [], bilety: [] } },
  );
  await update();
  expect(await storedNumbers()).toEqual([kept]);
});

test('a purchase that is still listed stays although the answer for it has no tickets', async () => {
  const numbers = await buy(2);
  await update();
  const asksOfUpdate = (await asked(list)).length;
  gateway.faults.add({ path, metoda: ticket, body: { bledy: [], bilety: [] } });
  await update();
  expect(await storedNumbers()).toEqual(numbers);
  // With hundreds of purchases, each would ask for dozens of pages.
  expect(await asked(list)).toHaveLength(2 * asksOfUpdate);
  expect(useTicketsUpdate.getState()).toMatchObject({ missing: [], failure: { kind: 'malformed' } });
});

test('a start brings what is new or was returned, of the next thirty days', async () => {
  const bought = [];
  for (const days of [undefined, 1, 29, 31, 2]) bought.push({ days, ...(await buyTicket()) });
  const identyfikatory = bought.map(({ days, transactionNo, ticketSeries, ticketNo }) => ({
    transakcjaNr: transactionNo,
    biletSeria: ticketSeries,
    biletNr: ticketNo,
    waznoscBiletuOd: days && formatApiDate(addDays(now(), days)),
    zwrocony: 0,
  }));
  const body = { bledy: [], paginacja: { wszystkichStron: 1, wszystkichWynikow: 5 }, identyfikatory };
  gateway.faults.add({ path, metoda: list, body, times: 1 });
  const [task] = ticketTasks;
  expect(await task?.update()).toBe(false);
  const numbers = bought.map(({ ticketNo }) => ticketNo);
  expect(await storedNumbers()).toEqual(numbers.slice(0, 3));

  // The list of the service itself has all of them for tomorrow.
  expect(await task?.update()).toBe(false);
  expect(await storedNumbers()).toEqual(numbers);
  const before = (await asked(ticket)).length;
  expect(await task?.update()).toBe(true);
  const [returned] = bought;
  const question = { transakcjaNr: returned?.transactionNo ?? 0, biletSeria: null, biletNr: null };
  await postSale({ metoda: 'zwrocBilet', ...question, wymianaTransakcjaNr: null }, v.object({}));
  expect(await task?.update()).toBe(false);
  expect(await asked(ticket)).toHaveLength(before + 1);
  const [stored] = await findTicketGroups({ transactionNo: returned?.transactionNo ?? 0 });
  expect(stored?.tickets[0]?.returnedDate).toBeDefined();
});
