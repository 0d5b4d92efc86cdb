import { beforeEach, expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { addDays, formatApiDay, now } from '#core/time/warsaw-time';
import { stationCode } from '#records/stations/station-code';
import type { RegisteredTicket } from '#records/tickets/ticket';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { gateway } from '../test-gateway';
import { buyTicket } from './example-purchase';
import { fetchTicketPdf } from './ticket-pdf';

const path = '/gateway/server/private/endpoint/Sprzedaz';

beforeEach(async () => {
  gateway.beginAnew();
  await setLanguage('en');
  await loadRoomTexts();
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

const nowhere = stationCode('ibnr', 9_999);
const berlin = stationCode('eva', 8_011_160);

/** On to Berlin by a second train, and back again by a third one. */
function thereAndBack({ sections: [first], ...ticket }: RegisteredTicket): RegisteredTicket {
  if (!first) throw new Error('The ticket has no train');
  const { stationFromCode: home, stationToCode: change } = first;
  const on = { ...first, stationFromCode: change, stationToCode: berlin };
  return { ...ticket, sections: [first, on, { ...first, stationFromCode: berlin, stationToCode: home }] };
}

test.each<[string, (ticket: RegisteredTicket) => RegisteredTicket, string]>([
  ['one train', (ticket) => ticket, 'Ticket Warszawa Centralna-Krakow Glowny'],
  [
    'several trains',
    (ticket) => ({ ...ticket, sections: thereAndBack(ticket).sections.slice(0, 2) }),
    'Ticket Warszawa Centralna-Berlin Hbf',
  ],
  ['both ways', thereAndBack, 'Ticket Warszawa Centralna-Krakow Glowny-Berlin Hbf-Warszawa Centralna'],
  [
    'stations that nobody knows',
    ({ sections, ...ticket }) => ({
      ...ticket,
      offerName: 'Bilet na świat / 2. klasa',
      sections: sections.map((train) => ({ ...train, stationFromCode: nowhere, stationToCode: nowhere })),
    }),
    'Ticket Bilet na swiat',
  ],
])('the document of a ticket for %s has a name of its own', async (_, change, name) => {
  const ticket = await buyTicket();
  const day = formatApiDay(addDays(now(), 1));
  const fileName = `${name} ${day} ${ticket.ticketSeries}${ticket.ticketNo}.pdf`;
  const file = await fetchTicketPdf([change(ticket)]);
  expect(file.name).toBe(fileName);
  expect(await file.text()).toMatch(/^%PDF/);
});

const noTrain = { sections: [] };

test.each<[string, Partial<RegisteredTicket>, string]>([
  ['a dog', { variant: 'dog' }, 'Ticket Warszawa Centralna-Krakow Glowny'],
  [
    'a place for a season ticket',
    { variant: 'seasonReservation' },
    'Ticket Warszawa Centralna-Krakow Glowny',
  ],
  ['a season ticket', { variant: 'season', offerName: 'Bilet roczny', ...noTrain }, 'Ticket Bilet roczny'],
])('%s has a document of its own, dated by the day on which it begins', async (_, differences, name) => {
  const ticket = await buyTicket();
  const file = await fetchTicketPdf([{ ...ticket, ...differences }]);
  const day = formatApiDay(addDays(now(), 1));
  expect(file.name).toBe(`${name} ${day} ${ticket.ticketSeries}${ticket.ticketNo}.pdf`);
});

test.each([
  { dropAnswer: true },
  { status: 500 },
  { body: { bledy: [] } },
  { merge: { obrazPDF: [] } },
  { merge: { obrazPDF: [60, 104, 116, 109, 108, 62] } },
])('there is no document in the answer %j', async (fault) => {
  const ticket = await buyTicket();
  gateway.faults.add({ path, metoda: 'pobierzBiletPDF', ...fault });
  await expect(fetchTicketPdf([ticket])).rejects.toMatchObject({ name: 'ApiError' });
});
