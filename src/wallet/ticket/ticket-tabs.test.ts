import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { parseServiceDate } from '#core/time/warsaw-time';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { tabToBegin, ticketTabs } from './ticket-tabs';

beforeAll(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

const journey = { biletRodzaj: 1, ofertaKod: 1 };
const placeAbroad = { biletRodzaj: 31, ofertaKod: 2 };
const season = { biletRodzaj: 1001, ofertaKod: 43 };
const seasonPlace = { biletRodzaj: 30, ofertaKod: 1, biletPodstawowySeria: 'WE', biletPodstawowyNr: 9 };
const dog = { biletRodzaj: 21, ofertaKod: 10 };
const returned = { zwrotData: '2026-12-30 10:00:00' };

function tabsOf(bought: readonly object[], showsParent = true): string[] {
  const answer = bought.map((ticket, place) => ({
    ...{ transakcjaNr: 5, biletSeria: 'WN', biletNr: place + 1 },
    ...ticket,
  }));
  const tabs = ticketTabs({ userId: 7, tickets: v.parse(purchasedTickets, answer) }, showsParent);
  expect(new Set(tabs.map(({ id }) => id)).size).toBe(tabs.length);
  return tabs.map((tab) => `${tab.title}${tab.kind === 'ticket' ? ` #${tab.ticket.ticketNo}` : ''}`);
}

test.each<[string, readonly object[], readonly string[]]>([
  ['a journey with a dog', [journey, dog], ['Ticket #1']],
  [
    'two tickets that have no number yet',
    [
      { ...journey, biletNr: 0 },
      { ...journey, biletNr: 0 },
    ],
    ['Ticket 1 #0', 'Ticket 2 #0'],
  ],
  [
    'three tickets, the middle one returned',
    [journey, { ...journey, ...returned }, journey],
    ['Ticket 1 #1', 'Ticket 3 #3', 'Ticket 2 #2'],
  ],
  ['a ticket and a place abroad', [placeAbroad, journey], ['Ticket #2', 'Reservation #1']],
  ['two places', [placeAbroad, placeAbroad], ['Reservation 1 #1', 'Reservation 2 #2']],
  ['a season ticket', [season], ['Ticket #1', 'Reservations']],
  ['a place for a season ticket', [seasonPlace], ['Reservation #1', 'Ticket']],
])('%s has its tabs', (_, bought, expected) => {
  expect(tabsOf(bought)).toEqual(expected);
});

test('a place that was opened from its season ticket doesn’t lead back to it', () => {
  expect(tabsOf([seasonPlace], false)).toEqual(['Reservation #1']);
});

test.each([
  ['2027-01-14 08:00', 1],
  ['2027-01-14 10:05', 1],
  ['2027-01-14 12:00', 2],
  ['2027-01-14 12:20', 2],
  ['2027-01-14 15:40', 2],
  ['2027-01-14 16:10', 3],
  ['2027-01-15 12:00', 1],
])('at %s, a journey on three tickets shows the code of ticket %i first', (time, expected) => {
  const on = (from: string, to: string, biletNr: number) => ({
    ...{ ...journey, biletSeria: 'WN', biletNr },
    odcinki: [{ wyjazdData: `2027-01-14 ${from}`, przyjazdData: `2027-01-14 ${to}` }],
  });
  const trains = [on('06:26', '09:56', 1), on('12:15', '15:24', 2), on('15:50', '16:05', 3)];
  const tickets = v.parse(purchasedTickets, trains);
  const begun = tabToBegin(ticketTabs({ userId: 7, tickets }, true), undefined, parseServiceDate(time));
  expect(begun).toMatchObject({ ticket: { ticketNo: expected } });
});
