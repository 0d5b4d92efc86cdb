/*
 * Checks which seats of an old ticket can be taken again on a new leg. Each case alters the ticket
 * or the leg, parses the raw ticket with the schema for purchased tickets and compares the seat
 * numbers that heldSeatsOn returns.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { exampleConnections } from '#records/connections/example-connections';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { heldSeatsOn } from './held-seats';

const old = {
  biletRodzaj: 1,
  biletSeria: 'WN',
  biletNr: 7,
  odcinki: [
    {
      pociagNr: 1002,
      wyjazdData: '2026-03-05 08:17',
      przyjazdData: '2026-03-05 10:36',
      miejsca: [{ wagonNr: 3, miejsceNr: 14 }],
    },
  ],
};

// Equal times still count as the whole way, as neither is before the other. Arriving at 12:05
// fails because the old section ends at 10:36.
test.each([
  ['on the same train', '08:17', '10:36', 1002, {}, [14]],
  ['for a part of the way', '08:25', '10:36', 1002, {}, [14]],
  ['for a longer way', '08:17', '12:05', 1002, {}, []],
  ['on another train', '08:17', '10:36', 1004, {}, []],
  ['once it was given back', '08:17', '10:36', 1002, { zwrotData: '2026-03-01 12:00:00' }, []],
  [
    'abroad, where the old ticket stays until the new one is paid',
    '08:17',
    '10:36',
    1002,
    { biletRodzaj: 24 },
    [],
  ],
])('a seat can be taken again %s: %s–%s', (_, departure, arrival, nrPociagu, differences, seats) => {
  const [connection] = exampleConnections([departure, arrival, { nrPociagu }]);
  const [leg] = connection?.legs ?? [];
  if (!leg) throw new Error('The example has no train');
  const held = heldSeatsOn(leg, v.parse(purchasedTickets, [{ ...old, ...differences }]));
  expect(held.map(({ seatNo }) => seatNo)).toEqual(seats);
});
