import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import type { Station } from '#records/stations/station';
import { fetchTables } from '#store/fetch-tables';
import { stationDirectory } from '#store/station-directory';
import { stations } from '#store/tables/station-table';
import { ticketsRequest } from './find-tickets';
import type { TicketOrder } from './ticket-orders';
import { newTicketSearch, type TicketSearch } from './ticket-search';

await fetchTables([stations]);
const all = (await stationDirectory()).stations;
const named = (name: string) => all.find((station) => station.name === name) as Station;
const fromWarsaw = {
  ...newTicketSearch(warsawTime(2027, 1, 15, 8, 15)),
  fromStation: named('Warszawa Centralna'),
};

function requestFor(search: Partial<TicketSearch>, order: TicketOrder = 'popular', page = 1) {
  return ticketsRequest({ ...fromWarsaw, ...search }, { order, page }, all);
}

test('a search from a station to anywhere is sent with all that it names', () => {
  expect(requestFor({ highestPrice: 60, classes: [2], categories: ['VXC', 'VXD'] }, 'popular', 3)).toEqual({
    date: '2027-01-15',
    fromStations: [5_150_242],
    toStations: [],
    maxNoOfResults: 30,
    maxPriceFilter: 6_000,
    minPriceFilter: 0,
    pageNumber: 3,
    usePopularity: true,
    sortingRequest: [],
    trainCategoriesFilter: ['VXC', 'VXD'],
    trainClassFilter: [2],
  });
});

test('a city stands for each of its stations', () => {
  const { fromStations } = requestFor({ fromStation: named('Warszawa') });
  expect(fromStations.toSorted()).toEqual([5_150_242, 5_151_001, 5_151_002, 5_151_003]);
});

test('a station without a number is never sent as anywhere', () => {
  const unnumbered = { ...named('Zakopane'), epaCode: { kind: 'epa', value: 0 } } as const;
  expect(() => requestFor({ toStation: unnumbered })).toThrow('No EPA code');
});

test.each<[TicketOrder, object[]]>([
  ['popular', []],
  ['earliestFirst', [{ element: 'DEPARTURE_DATE', direction: 'ASCENDING' }]],
  ['latestFirst', [{ element: 'DEPARTURE_DATE', direction: 'DESCENDING' }]],
  ['cheapestFirst', [{ element: 'PRICE', direction: 'ASCENDING' }]],
  ['dearestFirst', [{ element: 'PRICE', direction: 'DESCENDING' }]],
])('the order "%s" is sent as %j', (order, sortingRequest) => {
  const usePopularity = sortingRequest.length === 0;
  expect(requestFor({}, order)).toMatchObject({ usePopularity, sortingRequest });
});
