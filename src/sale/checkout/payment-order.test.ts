import * as v from 'valibot';
import { expect, test } from 'vitest';
import { noInvoiceData } from '#records/invoice-data';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { RegisteredSale, RegisteredTravel } from '#sale/registration/registered-sale';
import { exampleReservation, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { orderOf } from './payment-order';

const travel = exampleTravel(gdansk, poznan);

function registered(answer: object): RegisteredTravel {
  return { travel, ticket: v.parse(registeredTicket, { biletRodzaj: 1, ...answer }), luggagePrices: {} };
}

const transakcjeNr = [
  { transakcjaNr: 71, cena: 16_900 },
  { transakcjaNr: 72, cena: 1_000 },
];
const there = registered({ transakcjaNr: 71, transakcjeNr, czasNaOplacenie: '2026-05-10 08:30:00' });
const back = registered({ transakcjaNr: 80, cena: 14_900 });
const sale: RegisteredSale = {
  journey: { kind: 'return', outbound: travel, returnTravel: travel },
  travels: [there, back],
  exchanged: [],
};

test('pays each transaction of both ways, and the fee for the climate', () => {
  const { id, items, purchases, deadline } = orderOf(sale, { name: 'Anna Nowak', co2: 500 });
  expect(items.map(({ transactionNo, amount, type }) => [transactionNo, amount, type])).toEqual([
    [71, 16_900, 'ticket'],
    [72, 1_000, 'ticket'],
    [80, 14_900, 'ticket'],
    [0, 500, 'fee'],
  ]);
  expect(purchases).toEqual([71, 80]);
  expect(new Date(Number(deadline)).toISOString()).toBe('2026-05-10T06:35:00.000Z');
  expect(orderOf({ ...sale, travels: [back] }, { name: 'Anna Nowak' }).deadline).toBeUndefined();
  expect(orderOf(sale, { name: 'Ewa Lis' }).id).toBe(id);
});

test('knows which of both purchases is only a seat', () => {
  const seat = { ...back, travel: exampleReservation(travel) };
  expect(orderOf({ ...sale, travels: [there, seat] }, { name: 'Anna Nowak' }).onlyPlaces).toEqual([80]);
});

test('there is no invoice for what costs nothing', () => {
  const payer = { name: 'Anna Nowak', invoice: noInvoiceData };
  const free = registered({ transakcjaNr: 90, cena: 0 });
  const journey = { kind: 'oneWay', outbound: travel } as const;
  expect(orderOf(sale, payer).invoice).toBe(noInvoiceData);
  expect(orderOf({ ...sale, journey, travels: [free] }, payer).invoice).toBeUndefined();
});

test('an exchange gives back what is still valid and has a number of its own', () => {
  const old = { biletRodzaj: 1, transakcjaNr: 5, biletSeria: 'WN', biletNr: 7 };
  const exchanged = [
    old,
    { ...old, biletNr: 8, zwrotData: '2026-05-09 12:00:00' },
    { biletRodzaj: 21, cenaBilet: 1_000 },
  ].map((ticket) => v.parse(registeredTicket, ticket));
  expect(orderOf({ ...sale, exchanged }, { name: 'Anna Nowak' }).exchanged).toEqual([
    { transactionNo: 5, ticketSeries: 'WN', ticketNo: 7 },
  ]);
});
