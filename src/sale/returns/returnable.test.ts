import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import type { TicketChange } from '#records/tickets/ticket-group';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { returnableTickets, returnObstacle } from './returnable';

const ticket = (biletNr: number, departure: string, differences = {}) => ({
  biletRodzaj: 1,
  ofertaKod: 1,
  transakcjaNr: biletNr,
  biletSeria: 'WN',
  biletNr,
  odcinki: [{ wyjazdData: `2026-02-10 ${departure}` }],
  ...differences,
});
const journey = [ticket(1, '08:00:00', { liczbaPsow: 1, cenaPsy: 1520 }), ticket(2, '11:00:00')];
const returned = { zwrotData: '2026-02-01 00:00:00' };
const returning = { zwrotRozpoczety: 1 };

test.each<[string, object[], string, { outdated?: TicketChange; isPausing?: boolean }, number[], string?]>([
  ['five minutes before it begins', journey, '07:55:00', {}, [1, 2]],
  ['when its first train is about to leave', journey, '07:55:01', {}, [2]],
  ['when its last train is about to leave', journey, '10:56:00', {}, [], 'tooLateToReturn'],
  ['while nothing is sold', journey, '07:00:00', { isPausing: true }, [], 'tradeBreak'],
  [
    'of which a part has gone back',
    [ticket(1, '08:00:00', returned), ticket(2, '11:00:00')],
    '07:00:00',
    {},
    [2],
  ],
  ['that is on its way back', [ticket(1, '08:00:00', returning)], '07:00:00', {}, [], 'ticketReturned'],
  ['whose return is unclear', journey, '07:00:00', { outdated: 'return' }, [], 'returnIsChecked'],
  ['that is being exchanged', journey, '07:00:00', { outdated: 'exchange' }, [], 'ticketIsExchanged'],
  ['that has got another name', journey, '07:00:00', { outdated: 'name' }, [1, 2]],
])('of a journey %s, what can be given back is clear', (_, bought, time, differences, expected, obstacle) => {
  const { outdated, isPausing = false } = differences;
  const tickets = v.parse(purchasedTickets, bought);
  const situation = {
    purchase: { userId: 1, tickets, outdated },
    tickets,
    terms: [],
    at: parseServiceDate(`2026-02-10 ${time}`),
    isPausing,
  };
  expect(returnableTickets(situation).map(({ ticketNo }) => ticketNo)).toEqual(expected);
  if (obstacle) expect(returnObstacle(situation)).toBe(obstacle);
});
