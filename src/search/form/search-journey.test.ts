import { expect, test } from 'vitest';
import { warsawTime } from '../../core/time/warsaw-time';
import { exampleTariff } from '../../journey/example-tariff';
import { berlin, exampleDefaults, exampleTravel, gdansk, poznan } from '../../journey/example-travel';
import { travelsOf } from '../../journey/journey';
import { withOfferOfKind } from '../../journey/special-offers/special-offers';
import { addPassenger, removePassenger } from '../../journey/travel/change-travel';
import { withFacility } from '../../journey/travel/facility-filter';
import { newPassenger } from '../../journey/travel/passenger';
import { emptyRoute } from '../../journey/travel/travel';
import { type TravelDefaults, travelDefaults } from '../../journey/travel/travel-defaults';
import {
  currentJourney,
  needsOtherPassengers,
  newSearch,
  searchIssues,
  wishCount,
  withDates,
  withFilterBack,
  withFilterThere,
  withFoundJourney,
  withReturn,
  withRouteBack,
  withRouteThere,
  withSharedFilter,
  withSharedTicket,
  withTravelThere,
} from './search-journey';

const minute = warsawTime(2026, 5, 10, 8, 15);
const tariff = await exampleTariff();
const { offer } = exampleDefaults;
const defaultsOf = () => ({ ...exampleDefaults, offer: offer && { ...offer, discounts: [1] } });
const route = { ...emptyRoute, fromStation: gdansk, toStation: poznan };
const companion = newPassenger('adult', exampleDefaults.discount);
const empty = newSearch(minute);
const filled = withRouteThere(empty, route, defaultsOf);
const andBack = withReturn(filled, true);
const clockTimes = (search: typeof empty) =>
  travelsOf(currentJourney(search.journey, minute, defaultsOf)).map(({ departure }) =>
    departure.toPlainDateTime().toString({ smallestUnit: 'minute' }),
  );

const unknown = {
  offer: undefined,
  discount: undefined,
  internationalDiscounts: { adult: undefined, child: undefined },
};

test('a new search needs nothing but two stations, even when the offers come after them', () => {
  const early = withRouteThere(empty, route, () => unknown);
  expect(searchIssues(empty.journey.outbound, minute)).toEqual([]);
  expect(searchIssues(early.journey.outbound, minute)).not.toEqual([]);
  expect(searchIssues(currentJourney(early.journey, minute, defaultsOf).outbound, minute)).toEqual([]);
});

test('the passengers are asked about again for what they left open, but not for what is still on its way', () => {
  const child = newPassenger('child', exampleDefaults.discount);
  const family = withTravelThere(filled, addPassenger(filled.journey.outbound, child));
  const toBerlin = { ...route, toStation: berlin };
  const asksAgain = (search: typeof empty, defaults: TravelDefaults) => {
    const { outbound } = withRouteThere(search, toBerlin, () => defaults).journey;
    return needsOtherPassengers(outbound, minute, defaults);
  };
  expect(asksAgain(filled, defaultsOf())).toBe(false);
  expect(asksAgain(family, defaultsOf())).toBe(true);
  expect(asksAgain(filled, unknown)).toBe(false);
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
  expect(clockTimes(withDates(andBack, { there: noon, back: morning }, tariff, minute))).toEqual([
    '2026-05-12T12:00',
    '2026-05-12T12:01',
  ]);
  expect(clockTimes(withDates(andBack, { there: morning, back: noon }, tariff, minute))).toEqual([
    '2026-05-12T07:00',
    '2026-05-12T12:00',
  ]);
  const onLastDay = withReturn(
    withDates(filled, { there: warsawTime(2026, 6, 9, 7), back: undefined }, tariff, minute),
    true,
  );
  expect(clockTimes(onLastDay)).toEqual(['2026-06-09T07:00', '2026-06-09T07:01']);
});

test('the way back goes elsewhere where that is wanted, and is given up with its stations', () => {
  const elsewhere = withRouteBack(andBack, { ...route, fromStation: berlin }, defaultsOf);
  expect(travelsOf(elsewhere.journey).map(({ kind }) => kind)).toEqual(['domestic', 'international']);
  expect(withRouteBack(andBack, emptyRoute, defaultsOf).journey.kind).toBe('oneWay');
});

test('a party that was put together before the stations travels between them', () => {
  const early = withTravelThere(empty, addPassenger(empty.journey.outbound, companion));
  const { outbound } = withRouteThere(early, route, defaultsOf).journey;
  expect(outbound.passengers).toHaveLength(2);
});

test('the same people travel both ways until the traveller wants it otherwise', () => {
  const sizesOf = ({ journey }: typeof empty) =>
    travelsOf(journey).map(({ passengers }) => passengers.length);
  const joined = withTravelThere(andBack, addPassenger(andBack.journey.outbound, companion));
  expect(sizesOf(joined)).toEqual([2, 2]);
  const apart = withSharedTicket(joined, false);
  const alone = withTravelThere(apart, removePassenger(apart.journey.outbound, 1));
  expect(sizesOf(alone)).toEqual([1, 2]);
  expect(sizesOf(withSharedTicket(alone, true))).toEqual([1, 1]);
});

test('a group ticket gives way both ways when the journey comes too near for it', () => {
  const [near, far, back] = [5, 20, 22].map((days) => minute.add({ days }));
  const group = withTravelThere(
    { ...andBack, journey: currentJourney(andBack.journey, minute, (way) => travelDefaults(tariff, way)) },
    withOfferOfKind(
      { ...exampleTravel(gdansk, poznan), passengers: [companion, companion] },
      'group',
      tariff,
    ),
  );
  const offersOn = (there: typeof far) =>
    travelsOf(withDates(group, { there: there ?? minute, back }, tariff, minute).journey).map(
      (travel) => travel.offer?.code,
    );
  expect(offersOn(far)).toEqual([14, 14]);
  expect(offersOn(near)).toEqual([1, 1]);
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
  expect([andBack, shared, apart].map(wishCount)).toEqual([0, 1, 2]);
});
