import { expect, test } from 'vitest';
import { warsawTime } from '../../core/time/warsaw-time';
import { berlin, exampleDefaults, gdansk, poznan } from '../../journey/example-travel';
import { travelsOf } from '../../journey/journey';
import { withFacility } from '../../journey/travel/facility-filter';
import { emptyRoute } from '../../journey/travel/travel';
import {
  currentJourney,
  newSearch,
  searchIssues,
  withDates,
  withFilterBack,
  withFilterThere,
  withFoundJourney,
  withReturn,
  withRouteBack,
  withRouteThere,
  withSharedFilter,
} from './search-journey';

const minute = warsawTime(2026, 5, 10, 8, 15);
const { offer } = exampleDefaults;
const defaultsOf = () => ({ ...exampleDefaults, offer: offer && { ...offer, discounts: [1] } });
const route = { ...emptyRoute, fromStation: gdansk, toStation: poznan };
const empty = newSearch(minute);
const filled = withRouteThere(empty, route, defaultsOf);
const andBack = withReturn(filled, true);
const clockTimes = (search: typeof empty) =>
  travelsOf(currentJourney(search.journey, minute, defaultsOf)).map(({ departure }) =>
    departure.toPlainDateTime().toString({ smallestUnit: 'minute' }),
  );

test('a new search needs nothing but two stations, even when the offers come after them', () => {
  const unknown = {
    offer: undefined,
    discount: undefined,
    internationalDiscounts: { adult: undefined, child: undefined },
  };
  const early = withRouteThere(empty, route, () => unknown);
  expect(searchIssues(empty.journey.outbound, minute)).toEqual([]);
  expect(searchIssues(early.journey.outbound, minute)).not.toEqual([]);
  expect(searchIssues(currentJourney(early.journey, minute, defaultsOf).outbound, minute)).toEqual([]);
});

test('two equal stations are told, and so is a way back between them', () => {
  const nowhere = withRouteThere(andBack, { ...route, toStation: gdansk }, defaultsOf);
  for (const travel of travelsOf(currentJourney(nowhere.journey, minute, defaultsOf))) {
    expect(searchIssues(travel, minute)).toMatchObject([{ text: 'validationStationFromToEqual' }]);
  }
});

test('nobody leaves in the past, or comes back before leaving', () => {
  expect(clockTimes(filled)).toEqual(['2026-05-10T08:16']);
  const [noon, morning] = [warsawTime(2026, 5, 12, 12), warsawTime(2026, 5, 12, 7)];
  expect(clockTimes(withDates(andBack, noon, morning))).toEqual(['2026-05-12T12:00', '2026-05-12T12:01']);
  expect(clockTimes(withDates(andBack, morning, noon))).toEqual(['2026-05-12T07:00', '2026-05-12T12:00']);
  const onLastDay = withReturn(withDates(filled, warsawTime(2026, 6, 9, 7), undefined), true);
  expect(clockTimes(onLastDay)).toEqual(['2026-06-09T07:00', '2026-06-09T07:01']);
});

test('the way back goes elsewhere where that is wanted, and is given up with its stations', () => {
  const elsewhere = withRouteBack(andBack, { ...route, fromStation: berlin }, defaultsOf);
  expect(travelsOf(elsewhere.journey).map(({ kind }) => kind)).toEqual(['domestic', 'international']);
  expect(withRouteBack(andBack, emptyRoute, defaultsOf).journey.kind).toBe('oneWay');
});

test('both ways have one filter until the traveller wants two, here or on the results', () => {
  const { filter } = filled.journey.outbound;
  const [withBike, direct] = [withFacility(filter, 'bike', true), withFacility(filter, 'direct', true)];
  const filtersOf = ({ journey }: typeof empty) => travelsOf(journey).map((travel) => travel.filter);
  const shared = withFilterThere(andBack, withBike);
  expect(filtersOf(shared)).toEqual([withBike, withBike]);
  const apart = withFilterBack(withSharedFilter(shared, false), direct);
  expect(filtersOf(apart)).toEqual([withBike, direct]);
  expect(withFoundJourney(shared, apart.journey).sharesFilter).toBe(false);
  expect(withFoundJourney(shared, shared.journey).sharesFilter).toBe(true);
  expect(filtersOf(withSharedFilter(apart, true))).toEqual([withBike, withBike]);
});
