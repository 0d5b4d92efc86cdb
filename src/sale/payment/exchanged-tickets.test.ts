import { beforeEach, expect, test } from 'vitest';
import { isRefusal } from '#core/gateway/api-error';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { isGivenBack, type RegisteredTicket } from '#records/tickets/ticket';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { findTicketGroup } from '#store/ticket-store';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { buyTicket } from '#tickets/example-purchase';
import { giveBackExchanged } from './exchanged-tickets';
import type { PaymentOrder } from './payment-state';

const path = '/gateway/*Sprzedaz';
const metoda = 'zwrocBilet';

beforeEach(async () => {
  gateway.beginAnew();
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

function orderFor(old: RegisteredTicket, { transactionNo }: RegisteredTicket): PaymentOrder {
  return {
    id: `${transactionNo}`,
    userId: session().userId,
    items: [],
    purchases: [transactionNo],
    clientName: 'Anna Nowak',
    clientEmail: '',
    deviceId: '',
    language: 'en',
    domestic: true,
    deadline: 0,
    exchanged: [old],
    exchangedPurchase: old,
  };
}

/** What the wallet tells of a ticket: whether it is given back, and why it isn't although it was to be. */
async function stored(ticket: RegisteredTicket) {
  const purchase = await findTicketGroup(session().userId, ticket);
  return [purchase?.tickets.every(isGivenBack), purchase?.exchangeRefusal];
}

async function returnsAsked() {
  const requests = await Promise.all(requestsTo('/Sprzedaz').map((request) => request.json()));
  return requests.filter((request) => request.metoda === metoda);
}

test('the old ticket goes back for the new one, and once', async () => {
  const old = await buyTicket();
  const order = orderFor(old, await buyTicket(old));
  expect(await giveBackExchanged(order)).toEqual([]);
  expect(await giveBackExchanged(order)).toEqual([]);
  expect(await stored(old)).toEqual([true, undefined]);
  expect(await returnsAsked()).toMatchObject([{ wymianaTransakcjaNr: order.purchases[0] }]);
});

test('without the number of the new ticket nothing goes back', async () => {
  const old = await buyTicket();
  await expect(giveBackExchanged({ ...orderFor(old, old), purchases: [] })).rejects.toThrow();
  expect(await returnsAsked()).toEqual([]);
});

test.each([
  { drop: true },
  { status: 500 },
  { status: 404 },
  { status: 429, body: { message: 'Too many requests' } },
  { body: {} },
  { body: { message: 'OK' } },
])('a return that was cut by %j is finished at the next try', async (fault) => {
  const old = await buyTicket();
  const order = orderFor(old, await buyTicket(old));
  gateway.faults.add({ path, metoda, times: 1, ...fault });
  expect(await giveBackExchanged(order)).toHaveLength(1);
  expect(await giveBackExchanged(order)).toEqual([]);
  expect(await stored(old)).toEqual([true, undefined]);
});

test('a return whose answer was lost is known to be done', async () => {
  const old = await buyTicket();
  const order = orderFor(old, await buyTicket(old));
  gateway.faults.add({ path, metoda, times: 1, dropAnswer: true });
  expect(await giveBackExchanged(order)).toEqual([]);
  expect(await stored(old)).toEqual([true, undefined]);
});

test('the wallet keeps why a ticket wasn’t taken back', async () => {
  const old = await buyTicket();
  const order = orderFor(old, await buyTicket());
  expect(await giveBackExchanged(order)).toMatchObject([{ kind: 'service' }]);
  expect(await stored(old)).toEqual([false, expect.stringMatching(/./)]);
});

test('an old ticket that can’t be read isn’t refused, as nobody knows how it is', async () => {
  const old = await buyTicket();
  const order = orderFor(old, await buyTicket(old));
  const bledy = [{ kod: 1, typ: 1, opisy: [] }];
  gateway.faults.add({ path, metoda: 'pobierzBilet', times: 1, body: { bledy } });
  const failure = await giveBackExchanged(order).catch((error) => error);
  expect(isRefusal(failure)).toBe(false);
  expect(isRefusal(failure.cause)).toBe(true);
});
