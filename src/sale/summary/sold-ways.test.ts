/*
 * Checks how a sale is split into the way there and the way back, and whether the same party
 * travels both ways. The helper builds raw ticket records, parses them with the registeredTicket
 * schema and pairs them with a travel that holds the wishes, so the tests cover parsing and
 * splitting together. One test puts four trains on a single ticket, the other gives each way a
 * ticket of its own.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { registeredTicket } from '#records/tickets/read-ticket';
import { exampleReservation, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { anySeat, type SeatPreference } from '#travel/travel';
import { isSameParty, soldWays } from './sold-ways';

const [window, aisle] = [1, 2];
/**
 * Two trains on the 10th and two on the 12th, so a ticket with all four is expected to part after
 * the second one.
 */
const trains = ['10 09:00', '10 12:00', '12 09:00', '12 12:00'];
const travel = exampleTravel(gdansk, poznan);

/** Each train takes two hours, and has places as they are named. */
function registered(
  wishes: readonly SeatPreference[],
  places: readonly object[],
  days = trains,
  answer = {},
) {
  const ticket = v.parse(registeredTicket, {
    biletRodzaj: 24,
    ofertaKod: 1,
    transakcjaNr: 5,
    odcinki: days.map((time, place) => ({
      wyjazdData: `2026-05-${time}`,
      przyjazdData: `2026-05-${time.replace(':00', ':50')}`,
      miejsca: places[place] ? [places[place]] : [],
    })),
    ...answer,
  });
  // Wishes are listed by train and then by traveller, so each becomes a list of one: the fourth
  // wish belongs to the fourth train.
  return { travel: { ...travel, seatPreferences: wishes.map((wish) => [wish]) }, ticket, luggagePrices: {} };
}

const atWindow = { ...anySeat, location: window };
/**
 * For a selected seat the location doesn't count: carriage 5 with seat 59 meets it, carriage 5
 * with seat 61 doesn't.
 */
const seat59 = { ...anySeat, seatType: 'selected', carriage: 5, seat: 59 } as const;

test.each<[string, readonly SeatPreference[], readonly object[], readonly boolean[]]>([
  ['no wish', [], [{ usytuowanieKod: aisle }], [true, true]],
  ['a wish that is met', [atWindow], [{ usytuowanieKod: window }], [true, true]],
  [
    'a wish for the way back that isn’t',
    [anySeat, anySeat, anySeat, atWindow],
    [{}, {}, {}, { usytuowanieKod: aisle }],
    [true, false],
  ],
  ['a seat of the map', [seat59], [{ wagonNr: 5, miejsceNr: 59 }], [true, true]],
  ['another one than that of the map', [seat59], [{ wagonNr: 5, miejsceNr: 61 }], [false, true]],
  ['a train without places', [atWindow], [], [true, true]],
])('one ticket abroad for both ways is parted, with %s', (_, wishes, places, isAsWished) => {
  const ways = soldWays({ travels: [registered(wishes, places)] });
  expect(ways.map(({ way, sections }) => [way, sections.length])).toEqual([
    ['there', 2],
    ['back', 2],
  ]);
  expect(ways.map((way) => way.isAsWished)).toEqual(isAsWished);
});

test('each way has its own ticket at home', () => {
  const podrozni = [{ kodZakupowyZnizki: 1370, dataUrodzenia: '2018-03-05 00:00:00' }];
  // Two tickets of two trains each: the position of the ticket in the sale now tells the way, as
  // neither is parted.
  const [there, back] = [trains.slice(0, 2), trains.slice(2)].map((days) =>
    registered([], [], days, { biletRodzaj: 1, podrozni }),
  );
  if (!there || !back) throw new Error('Both ways are needed');
  expect(soldWays({ travels: [there, back] }).map(({ way, registered }) => [way, registered])).toEqual([
    ['there', there],
    ['back', back],
  ]);
  expect(isSameParty({ travels: [there, back] })).toBe(true);
  // The ticket stays as it was, so the dog in the travel alone makes the parties differ.
  const withDog = { ...back, travel: { ...back.travel, additionalTickets: ['dog'] as const } };
  expect(isSameParty({ travels: [there, withDog] })).toBe(false);
  const seat = { ...back, travel: exampleReservation(back.travel) };
  expect(isSameParty({ travels: [there, seat] })).toBe(false);
});
