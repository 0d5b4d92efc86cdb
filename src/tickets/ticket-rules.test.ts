import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import type { ReturnTerm } from '#records/offers/season-offer';
import { registeredTicket } from '#records/tickets/read-ticket';
import {
  canChangePassengerName,
  canExchange,
  canReturn,
  hasInvoices,
  isOfUse,
  refusalOfExchange,
  seasonValidity,
} from './ticket-rules';

const domestic = {
  biletRodzaj: 1,
  ofertaKod: 1,
  transakcjaNr: 5,
  biletSeria: 'WN',
  biletNr: 7,
  cena: 100,
  sprzedazData: '2026-01-31 12:00:00',
  odcinki: [{ wyjazdData: '2026-02-10 08:00:00' }],
};
const abroad = { ...domestic, biletRodzaj: 24 };
const reservationAbroad = { ...domestic, biletRodzaj: 31 };
const seat = { ...domestic, biletRodzaj: 30 };
const dog = { ...domestic, ofertaKod: 10 };
const season = {
  ...domestic,
  biletSeria: 'WE',
  ofertaKod: 58,
  waznoscBiletuOd: '2026-02-10 00:00:00',
  waznoscBiletuDo: '2026-03-09 23:59:59',
};
const returned = { zwrotData: '2026-02-01 00:00:00' };
const returning = { zwrotRozpoczety: 1 };
const invoiced = { fakturaSeria: 'FV', fakturaNr: '1' };

const ticket = (answer: object) => v.parse(registeredTicket, answer);
const at = parseServiceDate;

test('invoices are shown for tickets sold in the app', () => {
  expect(hasInvoices(ticket({ ...domestic, ...invoiced }))).toBe(true);
  expect(hasInvoices(ticket({ ...domestic, ...invoiced, biletSeria: 'WE' }))).toBe(false);
  expect(hasInvoices(ticket({ ...season, ...invoiced }))).toBe(true);
  expect(hasInvoices(ticket(domestic))).toBe(false);
});

test.each([
  [true, 'until it arrives', domestic, '2026-02-10 10:00:00'],
  [false, 'afterwards', domestic, '2026-02-10 10:01:00'],
  [false, 'while it is being refunded', { ...domestic, ...returning }, '2026-02-09 08:00:00'],
  [false, 'once it is refunded', { ...domestic, ...returned }, '2026-02-09 08:00:00'],
  [true, 'on the last day of a season ticket', season, '2026-03-09 20:00:00'],
])('that somebody can travel with a ticket is %s %s', (expected, _, answer, time) => {
  const odcinki = [{ wyjazdData: '2026-02-10 08:00:00', przyjazdData: '2026-02-10 10:00:00' }];
  expect(isOfUse(ticket({ ...answer, odcinki }), at(time))).toBe(expected);
});

const inTime = '2026-02-10 07:55:00';
const late = '2026-02-10 07:55:00.001';

test.each<[string, boolean, object, string]>([
  ['five minutes before it departs', true, domestic, inTime],
  ['not later', false, domestic, late],
  ['not twice', false, { ...domestic, ...returned }, inTime],
  ['not while a return is under way', false, { ...domestic, ...returning }, inTime],
  ['not when sold elsewhere', false, { ...domestic, biletSeria: 'WE' }, inTime],
  ['not without a departure', false, { ...domestic, odcinki: [] }, inTime],
  ['with a dog', true, dog, inTime],
  [
    'with a dog whose ticket names no trains',
    true,
    { ...dog, odcinki: [], waznoscBiletuOd: '2026-02-10 08:00:00' },
    inTime,
  ],
  ['not with a dog that is too late', false, dog, late],
  ['not with a dog whose return is under way', false, { ...dog, ...returning }, inTime],
  ['abroad', true, abroad, inTime],
  ['not abroad when the service forbids it', false, { ...abroad, czyMozliwyZwrot: 0 }, inTime],
  ['not abroad with the offer that is final', false, { ...abroad, ofertaKod: 4, czyMozliwyZwrot: 1 }, inTime],
  ['not as a reservation abroad', false, reservationAbroad, inTime],
  [
    'as a reservation abroad that the service allows',
    true,
    { ...reservationAbroad, czyMozliwyZwrot: 1 },
    inTime,
  ],
])('a ticket can be returned %s', (_case, expected, answer, time) => {
  expect(canReturn(ticket(answer), [], at(time))).toBe(expected);
});

const exchangeable = { ...abroad, czyMozliwaWymiana: 1 };

test.each<[string, boolean, object[], string]>([
  ['five minutes before it departs', true, [domestic, dog], inTime],
  ['not later', false, [domestic], late],
  ['abroad when the service allows it', true, [{ ...exchangeable, czyMozliwyZwrot: 0 }], inTime],
  ['not abroad when it does not', false, [abroad], inTime],
  ['on two tickets', true, [domestic, domestic], inTime],
  ['not when one of two has to stay', false, [exchangeable, abroad], inTime],
  ['when the other one was given back', true, [{ ...domestic, ...returned }, domestic], inTime],
  ['not when all of it is on its way back', false, [{ ...domestic, zwrotRozpoczety: 1 }, dog], inTime],
  ['not of a season ticket', false, [season], '2026-02-01'],
  ['that is a seat for the holder of a season ticket', true, [seat], inTime],
  ['not with a seat that is too late', false, [seat], late],
  ['not as a reservation abroad', false, [{ ...reservationAbroad, czyMozliwaWymiana: 1 }], inTime],
])('a journey can be exchanged %s', (_case, expected, answers, time) => {
  expect(canExchange({ tickets: answers.map(ticket) }, at(time))).toBe(expected);
});

test.each<[string, string | undefined, object, object | undefined]>([
  ['both are held', 'Checked', domestic, domestic],
  ['the new one isn’t on the device', 'Checked', domestic, undefined],
  ['the old one was given back', undefined, { ...domestic, ...returned }, domestic],
  ['the new one was given back', undefined, domestic, { ...domestic, ...returned }],
])('of an exchange that was refused it is told as long as %s', (_case, expected, old, bought) => {
  const purchase = { tickets: [ticket(old)], exchangeRefusal: 'Checked' };
  expect(refusalOfExchange(purchase, bought ? { tickets: [ticket(bought)] } : null)).toBe(expected);
});

const term: ReturnTerm = {
  isRefundable: true,
  maxDays: 2,
  maxMinutes: 0,
  refundAfterControlled: false,
  refundFee: 15,
  validFrom: at('2026-01-01'),
  validTo: at('2026-12-31'),
};

test.each<[string, boolean, Partial<ReturnTerm>, object, string]>([
  ['until the last of its days ends', true, {}, {}, '2026-02-12 23:59:59'],
  ['not on the next day', false, {}, {}, '2026-02-13 00:00:00'],
  ['to the minute', true, { maxDays: 0, maxMinutes: 90 }, {}, '2026-02-10 01:30:00'],
  ['not a minute later', false, { maxDays: 0, maxMinutes: 90 }, {}, '2026-02-10 01:31:00'],
  ['not when the offer excludes it', false, { isRefundable: false }, {}, '2026-02-10 00:00:00'],
  ['not when the term is over', false, { validTo: at('2026-02-01') }, {}, '2026-02-10 00:00:00'],
  ['until it ends, by a term that lasts longer', true, { maxDays: 31 }, {}, '2026-03-09 23:59:59'],
  ['not once it has ended', false, { maxDays: 31 }, {}, '2026-03-10 00:00:00'],
  ['not after a control', false, {}, { czyBylaKontrola: 1 }, '2026-02-10 00:00:00'],
  [
    'after a control that does not matter',
    true,
    { refundAfterControlled: true },
    { czyBylaKontrola: 1 },
    '2026-02-10',
  ],
  ['not twice', false, {}, returned, '2026-02-10 00:00:00'],
  ['not while a return is under way', false, {}, returning, '2026-02-10 00:00:00'],
])('a season ticket can be returned %s', (_case, expected, terms, differences, time) => {
  const other = { ...term, isRefundable: false };
  const answer = ticket({ ...season, ...differences });
  expect(canReturn(answer, [other, { ...term, ...terms }], at(time))).toBe(expected);
  expect(canReturn(answer, [], at(time))).toBe(false);
});

const staff = { ...season, ofertaKod: 832, zmianaPasazeraMozliwa: 0 };

test.each<[string, boolean, object, string]>([
  ['five minutes before the departure', true, domestic, inTime],
  ['not later', false, domestic, late],
  ['not of a returned ticket', false, { ...domestic, ...returned }, inTime],
  ['before a season ticket becomes valid', true, season, '2026-02-09 23:55:00'],
  ['not once it is valid', false, season, '2026-02-10 00:00:00'],
  ['not when the service forbids it', false, { ...season, zmianaPasazeraMozliwa: 0 }, '2026-02-01 00:00:00'],
  ['as long as a ticket for staff is valid', true, staff, '2026-03-09 23:59:59'],
  ['not when that is over', false, staff, '2026-03-10 00:00:00'],
])('the name on a ticket can be changed %s', (_case, expected, answer, time) => {
  expect(canChangePassengerName(ticket(answer), at(time))).toBe(expected);
});

test.each([
  [season, '2026-02-09 23:59:59', 'later'],
  [season, '2026-02-10 00:00:00', 'now'],
  [season, '2026-03-09 23:59:59', 'now'],
  [season, '2026-03-10 00:00:00', 'over'],
  [{ ...season, waznoscBiletuOd: '2026-02-10 14:20:37' }, '2026-02-10 14:19:59', 'later'],
  [{ ...season, waznoscBiletuOd: '2026-02-10 14:20:37' }, '2026-02-10 14:20:00', 'now'],
  [{ ...season, waznoscBiletuOd: '' }, '2026-01-01 00:00:00', 'now'],
  [{ ...season, waznoscBiletuDo: '' }, '2026-02-10 00:00:00', 'over'],
])('case %#: a season ticket is valid now, later, or no longer', (answer, time, validity) => {
  expect(seasonValidity(ticket(answer), at(time))).toBe(validity);
});
