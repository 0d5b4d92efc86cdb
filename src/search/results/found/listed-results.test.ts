/*
 * Checks how a day's found connections become the list that a traveller chooses from. Fixed
 * connections go through dayResults, listResults and filterResults, and the tests recognise what
 * comes back by its hours. The discount and season ticket tables share one set of four
 * connections, built once, so a test that needs other values works on copies. The filter table has
 * its own set, with a change of trains and a metastation.
 */
import { expect, test } from 'vitest';
import { formatHourMinute, type VxcDateTime, warsawTime } from '#core/time/warsaw-time';
import { exampleConnections } from '#records/connections/example-connections';
import { stationCodeOf } from '#records/stations/station-code';
import { exampleDefaults, exampleReservation, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import type { DomesticTravel } from '#travel/travel';
import { dayResults, everyResult, filterResults, listResults } from './listed-results';

test('the results are those that have not left yet, by their departure and then by their arrival', () => {
  // With 08:00 as now, 07:59 is dropped and 08:00 itself stays. The two that leave at 08:30 are
  // given with the later arrival first, so only the second sort key puts them right.
  const found = exampleConnections(
    ['07:59', '09:00'],
    ['08:30', '11:00'],
    ['08:00', '12:00'],
    ['08:30', '10:00'],
  );
  const results = dayResults(found, warsawTime(2026, 3, 5, 8));
  const times = results.map(({ departure, arrival }) => [departure, arrival].map(formatHourMinute).join('-'));
  expect(times).toEqual(['08:00-12:00', '08:30-10:00', '08:30-11:00']);
});

/**
 * These must match the two stations of the travel: without other stations, the first three
 * connections are listed only because both ends fit the route, while the last arrives at a
 * metastation of kind 2 and drops out.
 */
const way = { stacjaWyjazdu: 7, stacjaPrzyjazdu: 30 };
const connections = exampleConnections(
  ['06:00', '09:00', { ...way, kategoriaPociagu: 'VXA' }],
  ['07:00', '10:00', { ...way, kategoriaPociagu: 'VXC' }],
  ['08:00', '13:00', { ...way, kategoriaPociagu: 'ZKA' }],
  ['09:00', '14:00', { ...way, kategoriaPociagu: 'VXD', stacjaPrzyjazdu: 31, stacjaPrzyjazduMeta: 2 }],
);

const travel = exampleTravel(gdansk, poznan);
const { discount } = exampleDefaults;
if (!discount) throw new Error('There is no example discount');
const everywhere = { ...discount, availability: ['VXA1', 'VXA2', 'VXB2', 'VXC2', 'VXD2'] };
const limited = { ...discount, code: 1050, availability: ['VXC2', 'VXD1', 'VXD2'] };

function withDiscounts(...discounts: (typeof discount)[]): DomesticTravel {
  return { ...travel, passengers: discounts.map((chosen) => newPassenger('adult', chosen)) };
}

const all = { otherStations: true, allCategories: false };

// The limited discount drops VXA at 06:00, while ZKA at 08:00 stays, as replacement buses are
// added to its categories. Showing all trains brings 06:00 back but still names the discount,
// because 3 connections of 4 would remain with it. A second traveller whose discount covers VXA
// leaves nothing to drop, so none is named.
test.each([
  ['a discount for some categories', withDiscounts(limited), all, [7, 8, 9], [limited]],
  [
    'the same with all trains',
    withDiscounts(limited),
    { ...all, allCategories: true },
    [6, 7, 8, 9],
    [limited],
  ],
  ['one traveller with a discount for all', withDiscounts(limited, everywhere), all, [6, 7, 8, 9], []],
  ['nobody with a discount', { ...travel, passengers: [] }, all, [6, 7, 8, 9], []],
  ['no other stations', withDiscounts(everywhere), { ...all, otherStations: false }, [6, 7, 8], []],
])('with %s the right connections are listed', (_, searched, wishes, hours, limiting) => {
  const { results, limitingDiscounts } = listResults(searched, connections, wishes);
  expect(results.map(({ departure }) => departure.hour)).toEqual(hours);
  expect(limitingDiscounts).toEqual(limiting);
});

// Every leg is made 200 km long, so a longest way of 180 refuses all four connections, while 0
// sets no limit, and neither does an empty list of categories.
test.each([
  ['a ticket for some trains', { trainsCategories: ['VXC', 'VXD'] }, 0, [7, 8, 9], [['VXA']]],
  ['one for all trains', { trainsCategories: [] }, 0, [6, 7, 8, 9], []],
  ['one that begins at half past six', { from: warsawTime(2026, 3, 5, 6, 30) }, 0, [7, 8, 9], ['time']],
  ['one for a shorter way', {}, 180, [], ['distance', 'distance', 'distance', 'distance']],
])('a seat is offered where the season ticket is valid: %s', (_, terms, longestWay, hours, obstacles) => {
  const { from = warsawTime(2026, 3, 1), trainsCategories = [] } = terms as {
    from?: VxcDateTime;
    trainsCategories?: string[];
  };
  const { offer, seasonTicket } = exampleReservation(travel);
  const saleDates = [{ from, to: warsawTime(2026, 4, 1) }];
  const season = {
    offer: offer && { ...offer, trainsCategories, saleDates },
    seasonTicket: { ...seasonTicket, longestWay },
  };
  const far = connections.map((connection) => ({
    ...connection,
    legs: connection.legs.map((leg) => ({ ...leg, distanceKm: 200 })),
  }));
  // A discount for some trains is of no matter for it.
  const listed = listResults({ ...withDiscounts(limited), season }, far, all);
  // With a season ticket listResults leaves the passengers' discounts aside, so VXA at 06:00 stays
  // in the row for all trains.
  expect(listed.results.map(({ departure }) => departure.hour)).toEqual(hours);
  expect(listed.seasonObstacles).toEqual(obstacles);
});

const warsaw = 33;
const krakow = 80;
const lodz = 7;

const varied = exampleConnections(
  ['07:00', '09:00', { kategoriaPociagu: 'VXA', stacjaWyjazdu: warsaw, stacjaPrzyjazdu: krakow }],
  [
    '08:00',
    '11:00',
    { kategoriaPociagu: 'VXB', stacjaWyjazdu: warsaw, stacjaPrzyjazdu: lodz },
    { kategoriaPociagu: 'VXC', stacjaWyjazdu: lodz, stacjaPrzyjazdu: krakow },
  ],
  ['09:00', '12:00', { kategoriaPociagu: 'VXD', stacjaPrzyjazdu: lodz, stacjaPrzyjazduMeta: 2 }],
);

const toKrakow = { toStations: [stationCodeOf(krakow)] };

// One leg of a wanted category is enough, so VXC on the second leg lets 08:00 through. A
// metastation of an admitted kind passes whatever its code, which is why 09:00 counts as going to
// Krakow until only 0 is admitted.
test.each([
  [{}, ['07', '08', '09']],
  [{ categories: ['VXA', 'VXC'] }, ['07', '08']],
  [{ fromStations: [stationCodeOf(warsaw)], metastations: [0] }, ['07', '08']],
  [{ ...toKrakow, metastations: [0] }, ['07', '08']],
  [toKrakow, ['07', '08', '09']],
  [{ ...toKrakow, metastations: [2] }, ['09']],
  [{ ...toKrakow, metastations: [0, 2], categories: ['VXD'] }, ['09']],
] as const)('the filter %j shows the connections of %j', (filter, hours) => {
  const shown = filterResults(varied, { ...everyResult, ...filter });
  expect(shown.map(({ departure }) => `0${departure.hour}`)).toEqual(hours);
});
