import { beforeEach, expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import type { RegisteredTicket } from '#records/tickets/ticket';
import { gateway, requestsTo } from '#test-device';
import { buyTicket } from '#wallet/example-purchase';
import { fetchPurchase } from '#wallet/update/fetch-purchase';
import { finishExchange } from './finish-exchange';

const path = '/gateway/*Sprzedaz';
const metoda = 'zwrocBilet';

beforeEach(async () => {
  gateway.beginAnew();
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

async function exchange() {
  const old = await buyTicket();
  const { transactionNo } = await buyTicket(old);
  return { old, order: { exchanged: [old], purchases: [transactionNo] } };
}

/** What was given back for a ticket, in grosze; nothing while it is valid. */
async function refundOf(ticket: RegisteredTicket) {
  const [now] = await fetchPurchase(ticket);
  return now?.returnedDate && now.refund.gross;
}

async function returnsAsked() {
  const requests = await Promise.all(requestsTo('/Sprzedaz').map((request) => request.json()));
  return requests.filter((request) => request.metoda === metoda);
}

test('the old ticket goes back for the new one, without a fee and once', async () => {
  const { old, order } = await exchange();
  expect(await finishExchange(order)).toEqual([]);
  expect(await refundOf(old)).toBe(old.transactions[0]?.price.gross);
  expect(await finishExchange({ ...order, exchanged: [old, old] })).toEqual([]);
  expect(await returnsAsked()).toHaveLength(1);
});

test('without the number of the new ticket nothing goes back', async () => {
  const { old, order } = await exchange();
  await expect(finishExchange({ ...order, purchases: [] })).rejects.toThrow();
  expect(await refundOf(old)).toBeUndefined();
});

test.each([{ drop: true }, { dropAnswer: true }, { status: 500 }])(
  'a return that was cut by %j is finished at the next try, and keeps no other from its own',
  async (fault) => {
    const { old, order } = await exchange();
    const other = await buyTicket();
    gateway.faults.add({ path, metoda, times: 1, ...fault });
    const both = { ...order, exchanged: [old, other] };
    expect(await finishExchange(both)).toMatchObject([{ ticket: { ticketNo: old.ticketNo } }]);
    expect(await refundOf(other)).toBeGreaterThan(0);
    expect(await finishExchange(both)).toEqual([]);
    expect(await refundOf(old)).toBeGreaterThan(0);
  },
);

test('a refusal is told', async () => {
  const { old, order } = await exchange();
  const [notAnExchange] = [await buyTicket()];
  const wrong = { ...order, purchases: [notAnExchange.transactionNo] };
  expect(await finishExchange(wrong)).toMatchObject([{ reason: { kind: 'service' } }]);
  expect(await refundOf(old)).toBeUndefined();
});
