import * as v from 'valibot';
import { beforeEach, expect, test } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { findTicketGroup, findTicketGroups } from '#store/ticket-store';
import { buyTicket } from '#tickets/example-purchase';
import { gateway } from '../../test-gateway';
import { listedPurchases } from './listed-purchases';
import { downloadPurchase, renewPurchase } from './renew-purchase';

const path = '/gateway/*Sprzedaz';
const metoda = 'pobierzBilet';

beforeEach(async () => {
  gateway.beginAnew();
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

test('a purchase lies in the wallet of the traveller who downloads it, once', async () => {
  const { transactionNo, ticketNo, sections } = await buyTicket();
  await downloadPurchase(transactionNo);
  const { id } = await downloadPurchase(transactionNo);
  const stored = await findTicketGroups({ transactionNo });
  expect(stored).toMatchObject([{ id, userId: session().userId, tickets: [{ transactionNo, ticketNo }] }]);
  expect(stored[0]?.tickets[0]?.sections[0]?.seats).toEqual(sections[0]?.seats);
});

test('a purchase that the service knows only by its ticket stays in the wallet', async () => {
  const ticket = await buyTicket();
  await downloadPurchase(ticket.transactionNo);
  await renewPurchase({ ...ticket, transactionNo: 1 });
  expect(await findTicketGroups({ ticketNo: ticket.ticketNo })).toHaveLength(1);
});

test.each([
  ['the answer is lost', { dropAnswer: true }],
  ['the service is down', { status: 500 }],
  ['the service has only the dog', { merge: { bilety: [{ biletRodzaj: 21, ofertaKod: 10, biletNr: 5 }] } }],
  ['a ticket can’t be read', { merge: { bilety: [{ biletRodzaj: 'x' }] } }],
  ['the service refuses', { body: { bledy: [{ kod: 9, typ: 0, opisy: [] }] } }],
  ['a ticket has no number', { merge: { bilety: [{ biletRodzaj: 20, ofertaKod: 0 }, { ofertaKod: 1 }] } }],
])('what is in the wallet stays when %s', async (_, fault) => {
  const { transactionNo } = await buyTicket();
  await downloadPurchase(transactionNo);
  const before = await findTicketGroups({});
  gateway.faults.add({ path, metoda, ...fault });
  await expect(downloadPurchase(transactionNo)).rejects.toMatchObject({ name: 'ApiError' });
  expect(await findTicketGroups({})).toEqual(before);
});

test('without its tickets in the answer, a purchase goes only if it is no longer listed as it is stored', async () => {
  gateway.beginAnew({ hasTickets: true });
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  const giveBack = ({ transactionNo: transakcjaNr }: PurchaseNumbers) => {
    const question = { transakcjaNr, biletSeria: null, biletNr: null, wymianaTransakcjaNr: null };
    return postSale({ metoda: 'zwrocBilet', ...question }, v.object({}));
  };
  const { value: past } = await listedPurchases({ kind: 'journeys', isHistory: true }, { pages: 1 }).next();
  const [returned, returnedLater] = [await buyTicket(), await buyTicket()];
  await giveBack(returned);
  for (const numbers of [past, returned, returnedLater]) await renewPurchase(numbers);
  await giveBack(returnedLater);

  gateway.faults.add({ path, metoda, body: { bledy: [], bilety: [] } });
  for (const numbers of [past, returned]) {
    await expect(renewPurchase(numbers)).rejects.toMatchObject({ kind: 'malformed' });
    expect(await findTicketGroup(session().userId, numbers)).toBeDefined();
  }
  expect(await renewPurchase(returnedLater)).toBeUndefined();
  expect(await findTicketGroup(session().userId, returnedLater)).toBeUndefined();
});
