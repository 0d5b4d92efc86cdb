import * as v from 'valibot';
import { expect, test } from 'vitest';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { canMissChange } from './ticket-ways';

type Train = readonly [leaves: string, arrives: string];

function ticket(...trains: readonly Train[]) {
  const odcinki = trains.map(([leaves, arrives]) => ({
    wyjazdData: leaves && `2027-01-13 ${leaves}:00`,
    przyjazdData: arrives && `2027-01-13 ${arrives}:00`,
  }));
  return { transakcjaNr: 5, biletSeria: 'WN', biletNr: 7, biletRodzaj: 1, odcinki };
}

const first: Train = ['08:00', '10:00'];

test.each([
  ['one train', false, [ticket(first)]],
  ['9 minutes on one ticket', true, [ticket(first, ['10:09', '11:00'])]],
  ['10 minutes on one ticket', false, [ticket(first, ['10:10', '11:00'])]],
  ['9 minutes between two tickets', true, [ticket(first), ticket(['10:09', '11:00'])]],
  ['an hour between two tickets', false, [ticket(first), ticket(['11:00', '12:00'])]],
  ['two tickets for the same train', false, [ticket(first), ticket(first)]],
  ['a train without its times', false, [ticket(first, ['', ''])]],
])('with %s, a change that can be missed is %s', (_, isMissable, tickets) => {
  expect(canMissChange({ tickets: v.parse(purchasedTickets, tickets) })).toBe(isMissable);
});
