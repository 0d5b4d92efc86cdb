import * as v from 'valibot';
import { expect, test } from 'vitest';
import { registeredTicket } from '#records/tickets/read-ticket';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { canMissChange, waysOf } from './ticket-ways';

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

const ride = (kilometry: number, leaves: string, arrives: string, stacjaDoKod = 0) => ({
  kilometry,
  wyjazdData: `2027-01-${leaves}:00`,
  przyjazdData: `2027-01-${arrives}:00`,
  stacjaDoKod,
});

const nightOnTheWay = (kilometres: number) => [
  ride(300, '13 18:00', '13 20:30'),
  ride(kilometres, '14 09:00', '14 14:00'),
  ride(705, '14 22:00', '15 07:00'),
];
const longerWayThere = [
  ride(705, '13 08:00', '13 15:00'),
  ride(130, '13 15:40', '13 17:00'),
  ride(580, '14 09:00', '14 15:00'),
];
const [home, change, destination] = [40, 242, 5_400_014];
const nightOnTheWayBack = [
  ride(300, '13 06:00', '13 08:30', change),
  ride(400, '13 09:00', '13 14:00', destination),
  ride(400, '13 16:00', '13 21:00', change),
  ride(300, '14 07:00', '14 09:30', home),
];

test.each([
  ['after a night on the way there', nightOnTheWay(400), 2],
  ['after the longest stay, where the distances aren’t known', nightOnTheWay(0), 1],
  ['where the traveller stays, not where they change trains', longerWayThere, 2],
  ['where it leads once, not where it leads twice', nightOnTheWayBack, 2],
])('a ticket abroad for both ways turns back %s', (_, odcinki, trainsThere) => {
  const ticket = v.parse(registeredTicket, { biletRodzaj: 24, ofertaKod: 1, transakcjaNr: 5, odcinki });
  expect(waysOf(ticket).map((way) => way.length)).toEqual([trainsThere, odcinki.length - trainsThere]);
});
