import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import { canRequestInvoice } from './invoice-rules';
import { registeredTicket } from './read-ticket';

const domestic = {
  biletRodzaj: 1,
  ofertaKod: 1,
  transakcjaNr: 5,
  biletSeria: 'WN',
  biletNr: 7,
  cena: 100,
  sprzedazData: '2026-01-31 12:00:00',
};
const reservation = { ...domestic, biletRodzaj: 30 };
const dog = { ...domestic, ofertaKod: 10 };
const season = { ...domestic, biletSeria: 'WE', ofertaKod: 58 };
const returned = { zwrotData: '2026-02-01 00:00:00' };
const invoiced = { fakturaSeria: 'FV', fakturaNr: '1' };

test.each<[string, boolean, object, string]>([
  ['until the 15th of the month after the sale', true, domestic, '2026-02-15 23:59:59.999'],
  ['not a day longer', false, domestic, '2026-02-16 00:00:00'],
  [
    'in January for December',
    true,
    { ...domestic, sprzedazData: '2025-12-01 00:00:00' },
    '2026-01-15 12:00:00',
  ],
  ['not for a returned ticket', false, { ...domestic, ...returned }, '2026-02-01 00:00:00'],
  ['not while the money goes back', false, { ...domestic, zwrotRozpoczety: 1 }, '2026-02-01 00:00:00'],
  ['not a second time', false, { ...domestic, biletSeria: 'AB', ...invoiced }, '2026-02-01 00:00:00'],
  ['not without a date of sale', false, { ...domestic, sprzedazData: 'unknown' }, '2026-02-01 00:00:00'],
  ['for a dog sold in the app', true, dog, '2026-02-01 00:00:00'],
  ['not for a dog sold elsewhere', false, { ...dog, biletSeria: 'WE' }, '2026-02-01 00:00:00'],
  ['for a season ticket', true, season, '2026-02-01 00:00:00'],
  ['for a reservation that was paid', true, reservation, '2026-02-01 00:00:00'],
  ['not for a free reservation', false, { ...reservation, cena: 0 }, '2026-02-01 00:00:00'],
])('an invoice can be asked for %s', (_case, expected, answer, time) => {
  expect(canRequestInvoice(v.parse(registeredTicket, answer), parseServiceDate(time))).toBe(expected);
});
