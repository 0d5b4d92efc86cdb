import * as v from 'valibot';
import { beforeEach, expect, test, vi } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { findTicketGroup } from '#store/ticket-store';
import { buyTicket } from '#tickets/example-purchase';
import { gateway, holdNextAnswer } from '../../test-gateway';
import { isNewestAnswer, nextQuestion } from './newest-answer';
import { changePurchase, followOutdated } from './outdated';
import { renewPurchase } from './renew-purchase';

const path = '/gateway/*Sprzedaz';
const [ticket, change] = ['pobierzBilet', 'zmienDanePodroznego'];

let numbers: PurchaseNumbers;

beforeEach(async () => {
  gateway.beginAnew();
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  numbers = await buyTicket();
  await renewPurchase(numbers);
});

const rename = (podroznyNazwa: string) =>
  postSale(
    { metoda: 'zmienDanePodroznego', transakcjaNr: numbers.transactionNo, podroznyNazwa, znizkaKod: null },
    v.object({}),
  );

/** The name on the stored ticket, and whether that is out of date. */
async function stored() {
  const purchase = await findTicketGroup(session().userId, numbers);
  return [purchase?.tickets[0]?.travelerName, purchase?.outdated];
}

test('an answer that comes late doesn’t take the place of a newer one', async () => {
  const deliver = holdNextAnswer();
  const late = renewPurchase(numbers);
  await rename('Ewa Nowak');
  await renewPurchase({ ...numbers, transactionNo: 0 });
  deliver();
  await late;
  expect(await stored()).toEqual(['Ewa Nowak', undefined]);
});

test('an answer about one ticket of a transaction makes none about another one late', () => {
  const [first, second] = [nextQuestion(), nextQuestion()];
  const ofTicket = (ticketNo: number) => ({ transactionNo: 5, ticketSeries: 'AB', ticketNo });
  expect(isNewestAnswer(ofTicket(2), second)).toBe(true);
  expect(isNewestAnswer(ofTicket(1), first)).toBe(true);
  expect(isNewestAnswer({ transactionNo: 5, ticketSeries: '', ticketNo: 0 }, first)).toBe(false);
});

test('an answer is late by whatever numbers a newer one was asked for', () => {
  const [first, second, third] = [nextQuestion(), nextQuestion(), nextQuestion()];
  const bought = { transactionNo: 6, ticketSeries: 'AB', ticketNo: 3 };
  expect(isNewestAnswer(bought, second)).toBe(true);
  expect(isNewestAnswer({ ...bought, transactionNo: 0 }, third)).toBe(true);
  expect(isNewestAnswer({ ...bought, ticketSeries: '', ticketNo: 0 }, first)).toBe(false);
});

test('what is changed is out of date until it has been read after the change, whoever reads it before', async () => {
  const read = renewPurchase(numbers);
  const changing = changePurchase(numbers, 'name', async () => {
    await read;
    await renewPurchase(numbers);
    expect(await stored()).toEqual(['Anna Nowak', 'name']);
    await rename('Ewa Nowak');
    await renewPurchase(numbers);
    expect(await stored()).toEqual(['Anna Nowak', 'name']);
    return 'done';
  });
  expect(await changing).toBe('done');
  expect(await stored()).toEqual(['Ewa Nowak', undefined]);
});

test.each([
  ['has no answer', { dropAnswer: true }, 'Ewa Nowak'],
  ['does not arrive', { drop: true }, 'Anna Nowak'],
  ['is refused', { body: { bledy: [{ kod: 9, typ: 0, opisy: [] }] } }, 'Anna Nowak'],
])('when a change %s, the ticket says what became of it', async (_, fault, name) => {
  gateway.faults.add({ path, metoda: change, ...fault });
  await expect(changePurchase(numbers, 'name', () => rename('Ewa Nowak'))).rejects.toThrow();
  expect(await stored()).toEqual([name, undefined]);
});

test('a changed ticket that can’t be read stays out of date until there is a network again', async () => {
  followOutdated();
  gateway.faults.add({ path, metoda: ticket, drop: true });
  await changePurchase(numbers, 'name', () => rename('Ewa Nowak'));
  expect(await stored()).toEqual(['Anna Nowak', 'name']);
  gateway.faults.clear();
  dispatchEvent(new Event('online'));
  await vi.waitFor(async () => expect(await stored()).toEqual(['Ewa Nowak', undefined]));
});
