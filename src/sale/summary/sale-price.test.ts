import * as v from 'valibot';
import { expect, test } from 'vitest';
import { money, vatOf } from '#records/money';
import { registeredTicket } from '#records/tickets/read-ticket';
import { exampleReservation, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { salePrice } from './sale-price';

const travel = exampleTravel(gdansk, poznan);

function registered(answer: object) {
  const ticket = v.parse(registeredTicket, {
    biletRodzaj: 1,
    transakcjaNr: 5,
    cenaBilet: 10_800,
    ptuBiletKwota: 800,
    ptuBiletProcent: 8,
    cenaBazowa: 10_800,
    ...answer,
  });
  return { travel, ticket, luggagePrices: {} };
}

test('both tickets make the price, each with its VAT', () => {
  const places = { cenaRezerwacja: 1_230, ptuRezerwacjaKwota: 230, ptuRezerwacjaProcent: 23 };
  const { toPay, tickets, reservations, beforeDiscount } = salePrice({
    travels: [registered({}), registered({ ...places, cenaBazowa: 21_600 })],
  });
  expect([toPay.gross, tickets.vatRate, vatOf(tickets)]).toEqual([22_830, 0, 1_830]);
  expect([reservations.gross, beforeDiscount?.gross]).toEqual([1_230, 32_400]);
});

test('what is given for the climate is paid on top, and is no part of the tickets', () => {
  const { toPay, tickets } = salePrice(
    { travels: [registered({})] },
    money({ gross: 500, vat: 93, vatRate: 23 }),
  );
  expect([toPay.gross, tickets.gross, tickets.vatRate]).toEqual([11_300, 10_800, 8]);
});

test.each([
  ['the same both ways', ['Family ticket', 'Family ticket'], 'Family ticket'],
  ['another one back', ['Family ticket', 'Single ticket'], 'Family ticket / Single ticket'],
  ['none', ['', ''], ''],
])('the offer is told once: %s', (_, [there, back], told) => {
  const travels = [registered({ ofertaNazwa: there }), registered({ ofertaNazwa: back })] as const;
  expect(salePrice({ travels }).offer).toBe(told);
});

test.each([
  ['Super Promo/Promo', 'Super Promo + Promo'],
  ['-', ''],
  ['', ''],
])('the price level "%s" is told as "%s"', (poziomCenowy, told) => {
  expect(salePrice({ travels: [registered({ poziomCenowy })] }).level).toBe(told);
});

test('a mere reservation is named by all that is sold with it', () => {
  const transakcjeNr = ['A', 'B', 'A'].map((nazwaOferty) => ({ transakcjaNr: 1, cena: 100, nazwaOferty }));
  const reservation = {
    ...registered({ transakcjeNr }),
    travel: exampleReservation(travel),
  } as const;
  expect(salePrice({ travels: [reservation] }).offer).toBe('A / B');
  const ticket = registered({ ofertaNazwa: 'Single ticket', transakcjeNr });
  expect(salePrice({ travels: [ticket, reservation] }).offer).toBe('Single ticket / A / B');
});
