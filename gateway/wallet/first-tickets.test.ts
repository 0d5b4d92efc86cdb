import { afterEach, expect, test, vi } from 'vitest';
import { createAccounts } from '../accounts/account.ts';
import { trainSetOf } from '../rolling-stock/train-sets.ts';
import { createBooks } from '../sale/books.ts';
import { timeText } from '../sale/time-text.ts';
import { findTrain, warsawTimeOf } from '../timetable/trains.ts';
import { createFirstTickets } from './first-tickets.ts';

afterEach(() => {
  vi.useRealTimers();
});

const [anna, , , sam] = createAccounts();
const hour = 3_600_000;

/** Asks a gateway that begins now for the tickets of a traveller. */
function begin() {
  const books = createBooks(new Set(), hour);
  const giveTickets = createFirstTickets(books, new Set());
  return (traveller = anna) => {
    if (traveller) giveTickets(traveller, 'en');
    return books.purchasesOf(traveller?.id ?? 0).map(({ ticket }) => ticket);
  };
}

test('at any hour the first traveller sits on a train that runs and has a kitchen', () => {
  const ticketsOf = begin();
  for (let time = Date.parse('2026-12-30T23:00Z'); time < Date.parse('2027-01-07T00:00Z'); time += hour) {
    vi.setSystemTime(time);
    const now = timeText(time);
    const running = ticketsOf()
      .flatMap(({ odcinki }) => odcinki)
      .filter(({ wyjazdData, przyjazdData }) => wyjazdData <= now && now < przyjazdData);
    const [{ pociagNr = 0, wyjazdData = '', miejsca = [] } = {}] = running;
    const train = findTrain(
      pociagNr,
      warsawTimeOf(Date.parse(`${wyjazdData.slice(0, 10)}T12:00Z`)).toPlainDate(),
    );
    const kinds = train && trainSetOf(train)?.carriages.map(({ kind }) => kind);
    expect([running.length, miejsca.length]).toEqual([1, 1]);
    expect(kinds).toContain(train?.hasBerths ? 'dining' : 'bistro');
  }
});

test('somebody else has no tickets', () => {
  expect(begin()(sam)).toEqual([]);
});
