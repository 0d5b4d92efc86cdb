/*
 * Checks two decisions that come before sending: what the button says while a report lacks
 * something, and which train's crew can be written to. Tickets are parsed by the same schemas as
 * real ones, and the rows of the first table change a report that is complete.
 */
import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { parseServiceDate } from '#core/time/warsaw-time';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { ticketSection } from '#records/tickets/ticket-section';
import { beginReport, missingText, type Report, trainWithCrew } from './report';

// The rows compare the English words that are shown, so these have to be loaded first.
beforeAll(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

const train = (told: object) => v.parse(ticketSection, { pociagNr: 1008, ...told });
const reserved = train({ miejsca: [{ wagonNr: 5, miejsceNr: 42 }] });
const open = train({});
const bus = train({ pociagKategoriaNazwa: 'ZKA' });

// Blanks at the ends don't count: the padded "cold" has four letters, one too few. The hundred
// emoji take 200 UTF-16 units and still pass, so the limit can't be checked by the plain length of
// the string.
test.each<[string, Partial<Report>, string | undefined]>([
  ['a seat, a kind and five letters', {}, undefined],
  ['a hundred emoji', { description: '🥶'.repeat(100) }, undefined],
  ['a hundred letters and blanks at the ends', { description: ` ${'x'.repeat(100)} ` }, undefined],
  ['a hundred and one letters', { description: 'x'.repeat(101) }, 'Shorten the text'],
  ['four letters and blanks', { description: '   cold   ' }, 'Describe it'],
  ['no kind', { kind: '' }, 'Choose what it’s about'],
  ['a train without a reservation', { train: open, carriage: '', seat: '' }, 'Enter the carriage'],
  ['a carriage alone', { train: open, carriage: '12', seat: '' }, undefined],
  ['a carriage of five digits', { train: open, carriage: '12345' }, 'Enter the carriage'],
  ['a carriage below zero', { train: open, carriage: '-3' }, 'Enter the carriage'],
  ['a seat that is no number', { train: open, seat: 'window' }, 'Check the seat'],
  ['a bus, which has no carriages', { train: bus, carriage: '', seat: '' }, undefined],
])('of a report with %s the button says what is missing', (_, part, missing) => {
  // The ticket gives carriage 5 and seat 42, and "smoke" has just the five letters needed. The
  // row's part is spread last, so that it wins.
  const whole = { ...beginReport(reserved), kind: 'Usterka w wagonie', description: 'smoke' };
  expect(missingText({ ...whole, ...part })).toBe(missing);
});

const ride = (pociagNr: number, leaves: string, arrives: string) => ({
  pociagNr,
  wyjazdData: `2027-01-${leaves}`,
  przyjazdData: `2027-01-${arrives}`,
});
/**
 * The number of sections doubles as the transaction number, which gives the two purchases
 * different ones, 2 and 1.
 */
const bought = (biletRodzaj: number, ...odcinki: object[]) => ({
  userId: 7,
  tickets: v.parse(purchasedTickets, [{ biletRodzaj, transakcjaNr: odcinki.length, odcinki }]),
});
const withChange = bought(1, ride(1, '15 08:00', '15 10:00'), ride(2, '15 10:20', '15 12:00'));
const reservation = bought(3, ride(3, '16 07:00', '16 09:00'));

// At 12:00 on the 15th the second train has arrived, and train 3 leaves 19 hours later, within the
// day allowed. From 08:00 on the 14th to the first train it is exactly 24 hours, which is already
// too long.
test.each([
  ['the first train, which runs', '15 09:59', 1],
  ['the one to change to', '15 10:01', 2],
  ['tomorrow’s, for which a season ticket’s holder has a seat', '15 12:00', 3],
  ['none after the last one', '16 09:00', undefined],
  ['none more than a day before', '14 08:00', undefined],
])('a report goes to %s', (_, time, trainNo) => {
  // The later journey stands first, so taking the first purchase would give the wrong train.
  const purchases = [reservation, withChange];
  expect(trainWithCrew(purchases, parseServiceDate(`2027-01-${time}`))?.trainNo).toBe(trainNo);
});
