/*
 * Checks the tickets that travellers have from the start, under a clock that the tests set
 * themselves. A helper builds a gateway and returns a function that first gives a traveller the
 * tickets and then reads them from the books. Calling that function again goes on with the same
 * books, while calling the helper again begins anew.
 */
import { Temporal } from 'temporal-polyfill';
import { afterEach, expect, test, vi } from 'vitest';
import { createAccounts } from '../accounts/account.ts';
import { trainSetOf } from '../rolling-stock/train-sets.ts';
import { createBooks } from '../sale/books.ts';
import { exampleSale } from '../sale/example-sale.ts';
import type { Ticket } from '../sale/ticket.ts';
import { timeText } from '../sale/time-text.ts';
import { findTrain } from '../timetable/trains.ts';
import { createFirstTickets } from './first-tickets.ts';

// The set time would otherwise last into the next test.
afterEach(() => {
  vi.useRealTimers();
});

const [anna, maximiliane, , sam] = createAccounts();
const hour = 3_600_000;
/**
 * In Warsaw it is 23:50, so today is still the last day of the year while upcoming journeys fall
 * into the next.
 */
const newYearsEve = '2026-12-31T22:50:00Z';

/** Asks a gateway that begins now for what a traveller has. */
function begin(books = createBooks(new Set(), hour), taken = new Set<string>()) {
  const giveTickets = createFirstTickets(books, taken);
  return (traveller = anna): readonly Ticket[] => {
    if (!traveller) return [];
    giveTickets(traveller, 'en');
    return books.purchasesOf(traveller.id).map(({ ticket }) => ticket);
  };
}

test('whoever has tickets sits on a train with a kitchen, at any hour', () => {
  const ticketsOf = begin();
  // From midnight to midnight in Warsaw, a week later: 169 steps on one gateway, which has to add
  // a ride whenever the last has arrived.
  for (let time = Date.parse('2026-12-30T23:00Z'); time < Date.parse('2027-01-07T00:00Z'); time += hour) {
    vi.setSystemTime(time);
    // Departure counts as aboard and arrival doesn't, so two rides that meet in one minute don't
    // overlap. Nothing may be left in others.
    const [section, ...others] = ticketsOf(maximiliane)
      .flatMap(({ odcinki }) => odcinki)
      .filter(
        ({ wyjazdData, przyjazdData }) => wyjazdData <= timeText(time) && timeText(time) < przyjazdData,
      );
    // Looked up on the day of departure, as a night train may have left yesterday.
    const train =
      section && findTrain(section.pociagNr, Temporal.PlainDate.from(section.wyjazdData.slice(0, 10)));
    const carriages = train && trainSetOf(train)?.carriages.map(({ kind }) => kind);
    expect([section?.miejsca.length, others]).toEqual([1, []]);
    expect(carriages).toContain(train?.hasBerths ? 'dining' : 'bistro');
  }
  expect(ticketsOf(sam)).toEqual([]);
});

test('each ticket of the first traveller can be downloaded, and printed if it has a code', async () => {
  vi.setSystemTime(newYearsEve);
  const { books, taken, ask } = exampleSale();
  const tickets = begin(books, taken)();
  // The 86 past tickets are 43 trips there and back: 30 at five days' distance, and 13 at 75 days'
  // distance before them.
  const now = timeText(Date.now());
  expect(
    tickets.filter(({ waznoscBiletuDo, biletRodzaj }) => waznoscBiletuDo < now && biletRodzaj === 1),
  ).toHaveLength(86);

  const withoutCode: string[] = [];
  for (const { biletSeria, biletNr, ofertaNazwa } of tickets.filter((one) => one.waznoscBiletuDo >= now)) {
    const { bilety } = await ask({ metoda: 'pobierzBilet', transakcjaNr: null, biletSeria, biletNr });
    const print = { metoda: 'pobierzBiletPDF', biletSeria, biletNr, biletJezyk: 'en' };
    const { obrazPDF } = await ask(print);
    // Code and PDF come together or not at all.
    expect(bilety[0].kod2D !== '').toBe(obrazPDF !== undefined);
    if (!obrazPDF) withoutCode.push(ofertaNazwa);
  }
  // One is returned, the return of the other has begun, and two are on cards.
  expect(withoutCode).toEqual([
    'Standard ticket',
    'Standard ticket',
    'Karta Kolvena',
    'Quarterly, both ways',
  ]);
});

test('a gateway that begins anew some days later gives no number to another ticket', () => {
  vi.setSystemTime(newYearsEve);
  const before = new Map(begin()().map((ticket) => [ticket.biletNr, ticket.odcinki]));
  vi.setSystemTime('2027-01-05T22:50:00Z');
  const known = begin()().filter(({ biletNr }) => before.has(biletNr));
  // Without enough shared numbers the comparison below would prove little, and with none it would
  // pass on two empty lists.
  expect(known.length).toBeGreaterThan(55);
  expect(known.map(({ odcinki }) => odcinki)).toEqual(known.map(({ biletNr }) => before.get(biletNr)));
});
