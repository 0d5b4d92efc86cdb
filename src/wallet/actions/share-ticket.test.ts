/*
 * Checks what lands in the system's share sheet when a ticket is shared: the title, the text, the
 * name of the file and that it is a PDF. A ticket is bought at the test gateway, altered by the
 * row under test and passed to shareTicket. The browser's share function is a mock, and its last
 * call is what the expectations read.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { logIn } from '#core/session/session';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { formatShortDayDate } from '#core/time/date-texts';
import { addDays, now } from '#core/time/warsaw-time';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import type { RegisteredTicket } from '#records/tickets/ticket';
import { fetchTables } from '#store/fetch-tables';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { stations } from '#store/tables/station-table';
import { gateway } from '#test-gateway';
import { buyTicket } from '#tickets/example-purchase';
import { shareTicket } from './share-ticket';

/**
 * It stands in for the Web Share API, and canShare answers yes, so that the shared data ends up in
 * this mock. The log-in and the tables are set up anew for each test; clearing the mock there
 * drops its recorded calls but leaves both functions in place.
 */
const share = vi.fn(async (_: ShareData) => undefined);
Object.assign(navigator, { canShare: () => true, share });

beforeEach(async () => {
  share.mockClear();
  gateway.beginAnew();
  await setLanguage('en');
  await loadRoomTexts();
  await fetchTables([stations, seasonOffers]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

/**
 * Turns a one-way ticket into one for both ways: the second section swaps the stations and lies
 * three days later. The words must still lead to Kraków and not back to Warszawa, which would go
 * wrong if the last section of the whole ticket were taken as the destination.
 */
function thereAndBack({ sections: [first] }: RegisteredTicket): Partial<RegisteredTicket> {
  if (!first) throw new Error('The ticket has no train');
  const back = { ...first, stationFromCode: first.stationToCode, stationToCode: first.stationFromCode };
  const days = 3;
  const later = { dateStart: first.dateStart?.add({ days }), dateEnd: first.dateEnd?.add({ days }) };
  return {
    variant: 'international',
    offerCode: offerCodesAbroad.bothWays,
    sections: [first, { ...back, ...later }],
  };
}

// A row holds the end of the test's title, what differs from the bought ticket, the expected
// title, a part of the expected text and, where it is not "Ticket", the first word of the file
// name.
test.each<[string, (ticket: RegisteredTicket) => Partial<RegisteredTicket>, string, string, string?]>([
  [
    'its journey',
    () => ({}),
    'Train ticket {number} to Kraków Główny',
    'Warszawa Centralna\u00a0– Kraków Główny, ',
  ],
  [
    'the way there',
    thereAndBack,
    'Train ticket {number} to Kraków Główny',
    'Warszawa Centralna\u00a0– Kraków Główny, ',
  ],
  [
    'its offer, where it has no train',
    () => ({ variant: 'season', offerCode: 43, sections: [] }),
    'Monthly, both ways',
    'Monthly, both ways',
  ],
  [
    'a seat, where it is no ticket itself',
    () => ({ variant: 'seasonReservation' }),
    'Seat reservation {number} to Kraków Główny',
    'Seat reservation: Warszawa Centralna\u00a0– Kraków Główny, ',
    'Reservation',
  ],
])('a ticket is shared with words about %s', async (_, differences, subject, text, document = 'Ticket') => {
  const ticket = await buyTicket();
  await shareTicket({ ...ticket, ...differences(ticket) });
  // The number comes from the bought ticket, as no row changes its series or number. Where the
  // expected title has no {number}, as for the season ticket, the replacement below leaves it as
  // it is.
  const number = `${ticket.ticketSeries}${ticket.ticketNo}`;
  const [shared] = share.mock.lastCall ?? [];
  expect(shared?.title).toBe(subject.replace('{number}', number));
  expect(shared?.text).toContain(text);
  // A text that ends with a comma and a space is one that a date follows, here that of tomorrow.
  // The season ticket without a train has no such ending, so no date is looked for.
  if (text.endsWith(', ')) expect(shared?.text).toContain(formatShortDayDate(addDays(now(), 1)));
  expect(shared?.files?.map(({ name }) => name)).toEqual([`${document} ${number}.pdf`]);
  expect(await shared?.files?.[0]?.text()).toMatch(/^%PDF/);
});
