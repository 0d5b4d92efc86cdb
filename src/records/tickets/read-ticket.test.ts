import * as v from 'valibot';
import { expect, test } from 'vitest';
import { registeredTicket } from './read-ticket';
import { purchasedTickets } from './ticket-group';
import { isIncluded, isOnCard } from './ticket-variant';

const numbered = { transakcjaNr: 5, biletSeria: 'WN', biletNr: 7 };

test.each([
  [{ biletRodzaj: 5 }, 5, 'domestic'],
  [{ ofertaKod: 1 }, 1, 'domestic'],
  [{ biletRodzaj: 24, ofertaKod: 3 }, 24, 'international'],
  [{ biletRodzaj: 31, ofertaKod: 4 }, 31, 'internationalReservation'],
  [{ biletRodzaj: 10 }, 10, 'seasonReservation'],
  [{ biletRodzaj: 30, ofertaKod: 1 }, 30, 'seasonReservation'],
  [{ biletRodzaj: 32, ofertaKod: 1 }, 32, 'cardReservation'],
  [{ biletRodzaj: 1, ofertaKod: 9999 }, 1001, 'season'],
  [{ biletRodzaj: 1003, ofertaKod: 7 }, 1003, 'season'],
  [{ biletRodzaj: 1, ofertaKod: 603 }, 20, 'bike'],
  [{ biletRodzaj: 1, ofertaKod: 10 }, 21, 'dog'],
  [{ biletRodzaj: 1, ofertaKod: 9998 }, 22, 'guideDog'],
  [{ biletRodzaj: 23, ofertaKod: 1 }, 23, 'baggage'],
])('the numbers %j make a ticket of the type %i: %s', (numbers, type, variant) => {
  expect(v.parse(registeredTicket, { ...numbered, ...numbers })).toMatchObject({ type, variant });
});

const numbersMissing = 'biletRodzaj and ofertaKod cannot be null and must be positive int';

test.each([
  [{ ...numbered, biletRodzaj: 0 }, numbersMissing],
  [{ ...numbered, ofertaKod: 603 }, numbersMissing],
  [{ ...numbered, biletRodzaj: 21 }, numbersMissing],
  [{ ...numbered, biletRodzaj: 7 }, 'Ticket.createTicketFromJson: Unknown ticket type 7'],
  [{ ofertaKod: 9998 }, 'Ticket.createTicketFromJson: Unknown ticket type 22'],
  [{ biletRodzaj: 1 }, 'Ticket.createTicketFromJson: Unknown ticket type 1'],
])('%j is no ticket: %s', (answer, message) => {
  expect(() => v.parse(registeredTicket, answer)).toThrow(message);
});

test('an answer that cannot be read names the field', () => {
  const answer = { ...numbered, biletRodzaj: 1, odcinki: [{}, { miejsca: [{ wagonNr: '12' }] }] };
  const { issues = [] } = v.safeParse(registeredTicket, answer);
  expect(issues.map((issue) => v.getDotPath(issue))).toEqual(['odcinki.1.miejsca.0.wagonNr']);
});

test.each([
  ['Żaneta O’Neil', 'Żaneta O’Neil'],
  ['Zaneta.ONeil+bilet@Poczta.Example.pl', ''],
  ['żółć@gęś.pl', ''],
  ['a@b', 'a@b'],
  [`a@${'a.'.repeat(10_000)}!`, `a@${'a.'.repeat(10_000)}!`],
])('a ticket names its traveller, but never by an e-mail address: case %#', (podroznyNazwa, travelerName) => {
  expect(v.parse(registeredTicket, { ...numbered, biletRodzaj: 1, podroznyNazwa })).toMatchObject({
    travelerName,
  });
});

test('a season ticket on a card has no code', () => {
  const read = (answer: object) => v.parse(registeredTicket, { ...numbered, ...answer });
  expect(isOnCard(read({ ofertaKod: 42 }))).toBe(true);
  expect(isOnCard(read({ ofertaKod: 42, kod2D: 'iVBO' }))).toBe(false);
  expect(isOnCard(read({ biletRodzaj: 1001, ofertaKod: 7 }))).toBe(false);
});

test('abroad only the young are told apart, and only their age is known', () => {
  const podrozni = [
    { kodZakupowyZnizki: 1010, dataUrodzenia: '2015-05-01' },
    { znizkaKod: 37, dataUrodzenia: '1950-05-01' },
  ];
  const { travelers } = v.parse(registeredTicket, { ...numbered, biletRodzaj: 24, podrozni });
  expect(travelers.map(({ discountCode, birthDate }) => [discountCode, birthDate?.year])).toEqual([
    [71, 2015],
    [1, undefined],
  ]);
});

const ticketAlone = { cenaBilet: 18_500, cenaRezerwacja: 1_000 };

test.each([
  ['with a bicycle', { ...ticketAlone, cenaRowery: 910, cena: 20_410 }, 20_410],
  ['whose price is told as one', { cena: 18_500 }, 18_500],
  ['whose price is told in parts only', ticketAlone, 19_500],
])('the invoice for a ticket %s is for all that was paid with it', (_case, prices, total) => {
  const answer = { ...numbered, biletRodzaj: 1, fakturaSeria: 'FV', fakturaNr: '1', ...prices };
  expect(v.parse(registeredTicket, answer).invoices).toMatchObject([{ total }]);
});

test('dogs, luggage and bicycles that a ticket counts follow it, each with its share of the price', () => {
  const bought = v.parse(purchasedTickets, [
    { ...numbered, biletRodzaj: 1 },
    { ...numbered, biletRodzaj: 1, liczbaRowerow: 1, cenaRowery: 910, liczbaPsow: 2, cenaPsy: 1001 },
    { ...numbered, biletRodzaj: 1, liczbaRowerow: 1, cenaRowery: 910 },
  ]);
  expect(bought.map(({ variant, price }) => [variant, price.gross])).toEqual([
    ['domestic', 0],
    ['domestic', 0],
    ['dog', 501],
    ['dog', 500],
    ['bike', 910],
    ['domestic', 0],
  ]);
  expect(bought.map(isIncluded)).toEqual([false, false, true, true, true, false]);
});
