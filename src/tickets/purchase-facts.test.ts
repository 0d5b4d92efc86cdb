import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { companionsOf, invoicedAmount, isPast, returnState, tripsOf } from './purchase-facts';

const train = (from: number, to: number, day = '10') => ({
  stacjaOdKod: from,
  stacjaDoKod: to,
  wyjazdData: `2027-01-${day} 08:00:00`,
  przyjazdData: `2027-01-${day} 10:00:00`,
});
const ticket = {
  biletRodzaj: 1,
  ofertaKod: 1,
  biletSeria: 'WN',
  biletNr: 7,
  odcinki: [train(1, 2)],
  podrozni: [{}, {}],
};
const other = { ...ticket, biletNr: 8, odcinki: [train(2, 3)] };
const returned = { zwrotData: '2027-01-02 00:00:00' };
const begun = { zwrotRozpoczety: 1 };
const dog = { ...ticket, biletNr: 9, ofertaKod: 10 };
const guideDog = { ...ticket, biletNr: 10, biletRodzaj: 22, ofertaKod: 9998 };
const abroad = { ...ticket, biletRodzaj: 24 };
const season = { ...ticket, biletRodzaj: 1001, ofertaKod: 150 };
const bothWays = [train(1, 2), train(2, 3), train(3, 1, '14')];

const purchase = (...answers: object[]) => ({ tickets: v.parse(purchasedTickets, answers) });

test.each<[string, object[], string | undefined]>([
  ['of one ticket', [{ ...ticket, ...returned }], 'ticketReturned'],
  ['of which one ticket is left', [{ ...ticket, ...returned }, other], undefined],
  ['of which nothing but a dog is left', [{ ...ticket, ...returned }, dog], 'ticketReturned'],
  [
    'of which all is returned or about to be',
    [
      { ...ticket, ...returned },
      { ...other, ...begun },
    ],
    'ticketReturnStarted',
  ],
])('a purchase %s says so once nothing of it can be used', (_, answers, state) => {
  expect(returnState(purchase(...answers))).toBe(state);
});

test.each<[string, object[], [number, number][]]>([
  ['two tickets for one journey lead from its first station to its last', [ticket, other], [[1, 3]]],
  ['what was returned of a journey is not told any more', [{ ...ticket, ...returned }, other], [[2, 3]]],
  ['nor what is about to be', [ticket, { ...other, ...begun }], [[1, 2]]],
  [
    'a ticket abroad for both ways tells each train',
    [{ ...abroad, odcinki: bothWays }],
    [
      [1, 2],
      [2, 3],
      [3, 1],
    ],
  ],
  [
    'another one abroad tells its ends',
    [{ ...abroad, ofertaKod: 2, odcinki: bothWays.slice(0, 2) }],
    [[1, 3]],
  ],
  ['a ticket without trains tells none', [{ ...ticket, odcinki: [] }], []],
  ['a season ticket tells its route', [{ ...season, odcinki: [train(1, 2)] }], [[1, 2]]],
  ['one for any route tells none', [{ ...season, odcinki: [{ ...train(0, 0), klasa: 1 }] }], []],
])('%s', (_, answers, ends) => {
  const trips = tripsOf(purchase(...answers));
  expect(trips.map((trip) => [trip[0]?.stationFromCode.value, trip.at(-1)?.stationToCode.value])).toEqual(
    ends,
  );
});

test.each<[object[], object]>([
  [[ticket], { person: 2 }],
  [[ticket, dog, dog, guideDog], { person: 2, dog: 3 }],
  [[ticket, guideDog], { person: 2 }],
  [[{ ...ticket, liczbaBagazy: 2, liczbaRowerow: 1 }], { person: 2, baggage: 2, bike: 1 }],
  [[ticket, { ...dog, ...returned }], { person: 2 }],
])('case %#: travellers and what comes along are counted', (answers, counts) => {
  expect(Object.fromEntries(companionsOf(purchase(...answers)))).toEqual(counts);
});

test('a journey is past once its last train has arrived', () => {
  const journey = purchase({ ...ticket, odcinki: [train(1, 2), train(2, 3, '11')] });
  expect(isPast(journey, parseServiceDate('2027-01-11 09:59'))).toBe(false);
  expect(isPast(journey, parseServiceDate('2027-01-11 10:01'))).toBe(true);
});

const priced = { ...ticket, cena: 17_276, cenaBilet: 16_000, liczbaBagazy: 1, cenaBagaze: 1_276 };
const pricedDog = { ...dog, cena: 1_520, ...returned };

test.each<[string, object[], number]>([
  ['without the dog that was given back before', [priced, pricedDog], 17_276],
  ['with the dog that was given back later', [priced, { ...pricedDog, fakturaSeria: 'FVK' }], 18_796],
  ['as it was paid, where nothing is left to invoice', [{ ...priced, ...returned }, pricedDog], 18_796],
])('the invoices of a purchase come to its price %s', (_, answers, amount) => {
  expect(invoicedAmount(purchase(...answers)).gross).toBe(amount);
});
