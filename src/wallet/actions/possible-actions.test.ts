import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import type { ReturnTerm } from '#records/offers/season-offer';
import { registeredTicket } from '#records/tickets/read-ticket';
import { possibleActions, type Situation } from './possible-actions';

const warsaw = 242;
const berlin = 8_011_160;
const train = (from: number, to: number, departure: string, arrival: string) => ({
  ...{ stacjaOdKod: from, stacjaDoKod: to, wyjazdData: departure, przyjazdData: arrival },
});
const journey = {
  biletRodzaj: 1,
  ofertaKod: 1,
  transakcjaNr: 5,
  biletSeria: 'WN',
  biletNr: 7,
  kod2D: 'code',
  sprzedazData: '2026-01-31 12:00:00',
  odcinki: [train(warsaw, 40, '2026-02-10 08:00:00', '2026-02-10 10:30:00')],
};
const bothWays = {
  ...journey,
  biletRodzaj: 24,
  odcinki: [
    train(warsaw, berlin, '2026-02-10 08:00:00', '2026-02-10 14:00:00'),
    train(berlin, warsaw, '2026-02-12 08:00:00', '2026-02-12 14:00:00'),
  ],
};
const season = {
  ...journey,
  ofertaKod: 43,
  biletSeria: 'WE',
  waznoscBiletuOd: '2026-02-10 00:00:00',
  waznoscBiletuDo: '2026-03-09 23:59:59',
};
/** A place on a train for whoever holds a season ticket. */
const seat = { ...journey, biletRodzaj: 30, biletPodstawowySeria: 'WE', biletPodstawowyNr: 9 };
const dog = { ...journey, biletRodzaj: 21, ofertaKod: 10 };
const invoiced = { fakturaSeria: 'FV', fakturaNr: '1' };
const returned = { zwrotData: '2026-02-01 00:00:00' };

const term: ReturnTerm = {
  isRefundable: true,
  maxDays: 0,
  maxMinutes: 0,
  refundAfterControlled: false,
  refundFee: 15,
  validFrom: parseServiceDate('2026-01-01'),
  validTo: parseServiceDate('2026-12-31'),
};

const inTime = '2026-02-10 07:55:00';
const late = '2026-02-10 07:56:00';
const underWay = '2026-02-10 08:01:00';

const all =
  'returnTicket exchange buyWayBack changeTraveller requestInvoice keepJourney addToCalendar share download';

/** Those that rest stand in brackets. */
test.each<[string, object, string, Partial<Situation>, string]>([
  ['a journey', journey, inTime, {}, all],
  [
    'a journey just before it begins',
    journey,
    late,
    {},
    '(returnTicket) (exchange) buyWayBack (changeTraveller) requestInvoice keepJourney addToCalendar share download',
  ],
  [
    'a journey that is being returned',
    journey,
    inTime,
    { isBound: true },
    all.replace('returnTicket exchange ', ''),
  ],
  [
    'a journey that wasn’t taken back for a new one',
    journey,
    inTime,
    { isExchangeRefused: true },
    all.replace('exchange ', ''),
  ],
  ['a journey whose refund has begun', { ...journey, zwrotRozpoczety: 1 }, inTime, {}, 'keepJourney'],
  ['a journey that has begun', journey, underWay, {}, 'buyWayBack requestInvoice keepJourney share download'],
  [
    'a journey while nothing is sold',
    journey,
    inTime,
    { isPausing: true },
    '(returnTicket) (exchange) (buyWayBack) (changeTraveller) requestInvoice keepJourney addToCalendar share download',
  ],
  [
    'a journey in the calendar, of somebody who leaves',
    journey,
    inTime,
    { isInCalendar: true, isAccountLeaving: true },
    'returnTicket changeTraveller requestInvoice share download',
  ],
  [
    'an invoiced journey without documents and a calendar',
    { ...journey, ...invoiced },
    inTime,
    { hasCalendar: false, hasDocuments: false },
    'returnTicket exchange buyWayBack changeTraveller showInvoices keepJourney',
  ],
  ['a returned journey', { ...journey, ...returned }, inTime, {}, 'keepJourney'],
  ['a journey whose return has begun', { ...journey, zwrotRozpoczety: 1 }, inTime, {}, 'keepJourney'],
  ['a journey there and back on one ticket', bothWays, inTime, {}, all.replace('exchange buyWayBack ', '')],
  [
    'a journey from the web shop',
    { ...journey, ...invoiced, biletSeria: 'WI' },
    inTime,
    {},
    'openWebShop buyWayBack keepJourney addToCalendar share download',
  ],
  [
    'a season ticket while nothing is sold',
    season,
    '2026-02-09 23:50:00',
    { isPausing: true },
    'returnTicket (reserveSeat) changeTraveller requestInvoice share download',
  ],
  [
    'a season ticket that begins in more than 30 days',
    season,
    '2026-01-10 23:59:00',
    {},
    'returnTicket changeTraveller requestInvoice share download',
  ],
  [
    'a season ticket of somebody who leaves',
    season,
    inTime,
    { isAccountLeaving: true },
    'requestInvoice share download',
  ],
  [
    'a season ticket that is being returned',
    season,
    inTime,
    { isBound: true },
    'requestInvoice share download',
  ],
  ['a returned season ticket', { ...season, ...returned }, inTime, {}, ''],
  [
    'a card from the ticket office',
    { ...season, biletSeria: 'KK', kod2D: '' },
    inTime,
    {},
    'reserveSeat remove',
  ],
  [
    'a seat for a season ticket',
    seat,
    inTime,
    {},
    'returnTicket exchange buyWayBack changeTraveller addToCalendar share download',
  ],
  [
    'a seat whose train has left, while nothing is sold',
    seat,
    underWay,
    { isPausing: true },
    '(buyWayBack) share download',
  ],
  [
    'a seat of somebody who leaves',
    seat,
    inTime,
    { isAccountLeaving: true },
    'returnTicket changeTraveller addToCalendar share download',
  ],
  ['a dog', dog, inTime, {}, 'returnTicket requestInvoice share'],
])('with %s, one can', (_, answer, time, differences, expected) => {
  const ticket = v.parse(registeredTicket, answer);
  const possible = possibleActions({
    ticket,
    tickets: [ticket],
    returnTerms: [term],
    isBound: false,
    isExchangeRefused: false,
    now: parseServiceDate(time),
    isPausing: false,
    isAccountLeaving: false,
    isInCalendar: false,
    hasCalendar: true,
    hasDocuments: true,
    ...differences,
  });
  expect(possible.map(({ action, rests }) => (rests ? `(${action})` : action)).join(' ')).toBe(expected);
});
