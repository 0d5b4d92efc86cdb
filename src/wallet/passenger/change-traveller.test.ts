import { beforeEach, expect, onTestFinished, test } from 'vitest';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { findTicketGroup } from '#store/ticket-store';
import { gateway } from '#test-gateway';
import { buyTicket, downloadSeasonTickets } from '#tickets/example-purchase';
import { renewPurchase } from '#tickets/update/renew-purchase';
import { changeTraveller, type TravellerChange } from './change-traveller';

const path = '/gateway/*Sprzedaz';
const name = 'Ewa Kowalska-Nowak';

beforeEach(async () => {
  gateway.beginAnew();
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

async function download(numbers: Parameters<typeof renewPurchase>[0]): Promise<TicketGroup> {
  const purchase = await renewPurchase(numbers);
  if (!purchase) throw new Error('The service has no such purchase');
  return purchase;
}

function change(purchase: TicketGroup, wanted: TravellerChange) {
  const [ticket] = purchase.tickets;
  if (!ticket) throw new Error('A purchase without a ticket');
  return changeTraveller(ticket, purchase, wanted);
}

async function stored(purchase: TicketGroup) {
  const found = await findTicketGroup(session().userId, purchaseNumbers(purchase));
  const [ticket] = found?.tickets ?? [];
  return { name: ticket?.travelerName, code: ticket?.qrCode64, outdated: found?.outdated };
}

const lostChange = { path, metoda: 'zmienDanePodroznego', dropAnswer: true };
const refusedChange = {
  path,
  metoda: 'zmienDanePodroznego',
  body: { bledy: [{ kod: 9, typ: 0, opisy: [] }] },
};
const failedChange = { path, metoda: 'zmienDanePodroznego', status: 500 };
const failedReading = { path, metoda: 'pobierzBilet', status: 500 };

test.each([
  ['is put on the ticket', [], 'done', name, undefined],
  ['is there although the answer is lost', [lostChange], 'done', name, undefined],
  ['isn’t there when the service is down', [failedChange], 'fails', 'Anna Nowak', undefined],
  ['isn’t there when the service refuses', [refusedChange], 'fails', 'Anna Nowak', undefined],
  ['is out of date when it can’t be read', [failedReading], 'done', 'Anna Nowak', 'name'],
  ['is unknown without any answer', [lostChange, failedReading], 'unknown', 'Anna Nowak', 'name'],
])('a new name %s', async (_, faults, outcome, expected, outdated) => {
  const purchase = await download(await buyTicket());
  const before = await stored(purchase);
  for (const fault of faults) gateway.faults.add(fault);
  expect(await change(purchase, { name }).catch(() => 'fails')).toBe(outcome);
  const after = await stored(purchase);
  expect(after).toMatchObject({ name: expected, outdated });
  expect(after.code === before.code).toBe(expected === 'Anna Nowak');
});

test('without a network a new name fails at once, though an earlier one may still be put on the ticket', async () => {
  const purchase = await download(await buyTicket());
  const setOnline = (onLine: boolean) => Object.assign(navigator, { onLine });
  onTestFinished(() => void setOnline(true));
  setOnline(false);
  await expect(change(purchase, { name })).rejects.toMatchObject({ kind: 'noConnection' });
  expect(await stored(purchase)).toMatchObject({ name: 'Anna Nowak', outdated: undefined });
  setOnline(true);
  gateway.faults.add(lostChange, failedReading);
  expect(await change(purchase, { name })).toBe('unknown');
  setOnline(false);
  await expect(change(purchase, { name: 'Ola Nowak' })).rejects.toMatchObject({ kind: 'noConnection' });
});

test('another discount goes on a ticket for railway staff, whose name stays', async () => {
  gateway.beginAnew({ hasTickets: true });
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  const season = (await downloadSeasonTickets()).find(({ tickets }) => tickets[0]?.offerCode === 832);
  if (!season) throw new Error('The traveller has no ticket for railway staff');
  gateway.faults.add(lostChange);
  expect(await change(season, { discountCode: 1410 })).toBe('done');
  const found = await findTicketGroup(session().userId, purchaseNumbers(season));
  expect(found?.tickets).toMatchObject([{ travelerName: 'Anna Nowak', travelers: [{ discountCode: 1410 }] }]);
});
