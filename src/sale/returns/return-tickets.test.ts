import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { isBefore, now } from '#core/time/warsaw-time';
import { purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { stations } from '#store/tables/station-table';
import { findReservations, findTicketPage } from '#store/ticket-lists';
import { findTicketGroup } from '#store/ticket-store';
import { knownRows } from '#store/use-rows';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { buyTicket } from '#tickets/example-purchase';
import { canReturn, seasonValidity } from '#tickets/ticket-rules';
import { renewPurchase } from '#tickets/update/renew-purchase';
import { updateTickets } from '#tickets/update/update-tickets';
import { deductionOf, expectedRefund } from './expected-refund';
import { returnTicket } from './return-ticket';
import { endOfReturn, goAlong, heldTickets, returnTickets } from './return-tickets';

const monthly = 43;
const path = '/gateway/*Sprzedaz';

async function logInAnew(hasTickets = false): Promise<void> {
  gateway.beginAnew({ hasTickets });
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
}

beforeAll(() => fetchTables([stations, seasonOffers]));
beforeEach(() => logInAnew());

async function buy(): Promise<TicketGroup> {
  const purchase = await renewPurchase(await buyTicket());
  if (!purchase) throw new Error('The purchase is gone');
  return purchase;
}

async function giveBack(purchase: TicketGroup, tickets = purchase.tickets) {
  const tried = await returnTickets(purchase, tickets);
  const stored = await findTicketGroup(session().userId, purchaseNumbers(purchase));
  return tried.map((one) => endOfReturn(one, stored));
}

/** What the app has asked the service to take back. */
async function returnsAsked() {
  const requests = await Promise.all(requestsTo('/Sprzedaz').map((request) => request.json()));
  return requests.filter(({ metoda }) => metoda.startsWith('zwroc'));
}

test('tickets of one transaction go back by one call, and what has gone back by none', async () => {
  const purchase = await buy();
  const [ticket] = purchase.tickets;
  if (!ticket) throw new Error('No ticket');
  const returned = { ...ticket, ticketNo: 1, refundStarted: true };
  const counted = { ...ticket, variant: 'dog', transactionNo: 0, ticketSeries: '', ticketNo: 0 } as const;
  const ends = await giveBack(purchase, [ticket, ticket, returned, counted]);
  expect(ends).toMatchObject([{ kind: 'returned' }, { kind: 'returned' }]);
  expect(await returnsAsked()).toHaveLength(1);
});

test('what was given back on another phone is told as that, with its time', async () => {
  const purchase = await buy();
  const [ticket] = purchase.tickets;
  if (ticket) await returnTicket(ticket);
  const [end] = await giveBack(purchase);
  expect(end).toMatchObject({ kind: 'returnedBefore' });
  expect(end?.kind === 'returnedBefore' && isBefore(now().subtract({ minutes: 1 }), end.at)).toBe(true);
});

test.each([
  [
    { kwotaZwrotu: 1234, fakturaKorektaNr: 7 },
    { kind: 'returned', amount: 1234 },
  ],
  [
    { kwotaZwrotu: 1234, zwrotRozpoczety: 1 },
    { kind: 'begun', amount: 1234 },
  ],
  [{ zwrotRozpoczety: 2 }, { kind: 'returned', amount: 0 }],
  [{ kwotaZwrotu: 'much' }, { kind: 'unknown' }],
])('while the purchase can’t be read, an answer with %j tells %j', async (answer, end) => {
  const purchase = await buy();
  gateway.faults.add(
    { path, metoda: 'zwrocBilet', body: { bledy: [], ...answer } },
    { path, metoda: 'pobierzBilet', drop: true },
  );
  expect(await giveBack(purchase)).toEqual([end]);
});

test('a season ticket goes back with the places on coming trains that were bought for it', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  // On this day Anna’s monthly ticket is a few days old.
  vi.setSystemTime('2027-01-08T12:00:00+01:00');
  await logInAnew(true);
  for (const kind of ['seasonTickets', 'journeys'] as const)
    await updateTickets({ kind }, { isForced: true });
  const { userId } = session();
  const { purchases } = await findTicketPage({
    ...{ userId, kind: 'seasonTickets', isHistory: false, search: '', offset: 0 },
  });
  const purchase = purchases.find(
    ({ tickets: [ticket] }) => ticket?.offerCode === monthly && seasonValidity(ticket) === 'now',
  );
  const [ticket] = purchase?.tickets ?? [];
  if (!purchase || !ticket) throw new Error('No monthly ticket is valid');

  const { returnTerms = [] } =
    (await knownRows(seasonOffers)).find(({ code }) => code === ticket.offerCode) ?? {};
  expect(deductionOf(ticket, returnTerms, now())).toEqual({ kind: 'ofDaysLeft', percent: 15 });
  const goingAlong = async () =>
    (await findReservations(userId, ticket)).map((purchase) => goAlong(purchase));
  expect(await goingAlong()).toEqual([true]);
  expect(await giveBack(purchase)).toMatchObject([{ kind: 'returned' }]);
  expect(await goingAlong()).toEqual([false]);
  vi.useRealTimers();
});

test('a traveller gets back what the question has told', async () => {
  await logInAnew(true);
  await updateTickets({ kind: 'journeys' }, { isForced: true });
  const { userId } = session();
  const { purchases } = await findTicketPage({
    ...{ userId, kind: 'journeys', isHistory: false, search: '', offset: 0 },
  });
  let compared = 0;
  for (const purchase of purchases) {
    const tickets = heldTickets(purchase.tickets).filter((ticket) => canReturn(ticket));
    const deductions = tickets.map((ticket) => deductionOf(ticket, [], now()));
    if (tickets.length === 0 || deductions.some(({ kind }) => kind !== 'ofPrice')) continue;
    // What is counted on a ticket is found in its purchase, also when that has been read anew.
    const { back } = expectedRefund(
      tickets.map((ticket) => ({ ...ticket })),
      purchase.tickets,
      15,
    );
    const ends = await giveBack(purchase, tickets);
    if (ends.some(({ kind }) => kind === 'begun')) continue;
    compared += 1;
    const refund = ends.reduce((sum, end) => sum + (end.kind === 'returned' ? end.amount : Number.NaN), 0);
    expect(refund).toBe(back);
  }
  expect(compared).toBeGreaterThan(2);
});
